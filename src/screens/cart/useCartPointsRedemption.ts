import { PAYMENT_TYPES } from "@/constants";
import { useRootStore } from "@/stores/RootStoreContext";

/** The figures that the cart's points row and its totals share. For observers. */
export function useCartPointsRedemption() {
  const { CartStore } = useRootStore();
  const showZestaPointsToggle = useShowZestaPointsToggle();
  const pointsToggleOn = !CartStore.pointsPaymentDisabled && CartStore.hasPaymentType(PAYMENT_TYPES.LOYALTY);
  const loyaltyAppliedCents = showZestaPointsToggle && pointsToggleOn ? CartStore.pointsShareCents : 0;

  return {
    showZestaPointsToggle,
    pointsToggleOn,
    maxPointsAmountDollars: CartStore.maxPointsDollars,
    loyaltyAppliedCents,
    pointsSpent: loyaltyAppliedCents > 0 ? CartStore.pointsSpent : 0,
  };
}

/** For an observer that needs no figure, and so isn't drawn again with each new total. */
export function useShowZestaPointsToggle(): boolean {
  const { CartStore, FeatureFlagStore, GroupOrderStore, MemberStore } = useRootStore();
  // There is nothing that points could pay, and that would read as if the member had none.
  if (CartStore.isEmpty) return false;
  return FeatureFlagStore.hasWholeDollarPoints && !(MemberStore.isSignedIn && GroupOrderStore.isGroupInvitee);
}
