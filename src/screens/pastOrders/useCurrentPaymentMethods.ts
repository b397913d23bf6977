import { useEffect } from "react";
import { useRootStore } from "@/stores/RootStoreContext";

/** Keeps the member's cards ready for the next checkout, as long as the tab lives. The caller is an observer. */
export function useCurrentPaymentMethods(): void {
  const { MemberStore, OrderingContextStore, PaymentStore } = useRootStore();
  const { profile } = MemberStore;
  const { restaurantId } = OrderingContextStore;
  // The end of an order clears them.
  const areKnown = PaymentStore.heldFor !== undefined;

  useEffect(() => {
    if (profile && restaurantId && PaymentStore.heldFor !== restaurantId) {
      PaymentStore.loadPaymentMethods({ restaurantId });
    }
  }, [PaymentStore, profile, restaurantId, areKnown]);
}
