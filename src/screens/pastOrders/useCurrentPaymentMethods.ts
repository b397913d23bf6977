import { useEffect } from "react";
import { useRootStore } from "@/stores/RootStoreContext";

/** Keeps the member's cards ready for the checkout that a re-order leads to. The caller is an observer. */
export function useCurrentPaymentMethods(): void {
  const { MemberStore, OrderingContextStore, PaymentStore } = useRootStore();
  const { profile } = MemberStore;
  const { restaurantId } = OrderingContextStore;

  useEffect(() => {
    if (profile && restaurantId) PaymentStore.loadPaymentMethods({ restaurantId });
  }, [PaymentStore, profile, restaurantId]);
}
