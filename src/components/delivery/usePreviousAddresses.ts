import { getSnapshot } from "mobx-state-tree";
import type { PredefinedPlace } from "@/components/places/Place";
import type { Delivery } from "@/stores/delivery/DeliveryStore";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";

/** The member's saved addresses or, with that flag off, those searched for on this device. For an observer. */
export function usePreviousAddresses(delivery: Pick<Delivery, "previousSearches">): PredefinedPlace[] {
  const { MemberStore } = useRootStore();
  const areSaved = useFeature("save-order-addresses-and-restaurants");
  const addresses = areSaved ? (MemberStore.profile?.addresses ?? []) : delivery.previousSearches;
  return addresses.map((address) => ({
    description: address.formattedAddress,
    address: getSnapshot(address),
  }));
}
