import { useRootStore } from "@/stores/RootStoreContext";

/** Whether to tell the points that the item earns. In somebody else's group order they go to the host. */
export function useShowPerksSash(): boolean {
  const { GroupOrderStore, ProductDetailsState } = useRootStore();
  return !GroupOrderStore.isGroupInvitee && (ProductDetailsState.product?.points ?? 0) > 0;
}
