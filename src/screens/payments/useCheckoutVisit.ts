import { useFocusEffect, useNavigation } from "@react-navigation/native";
import { autorun } from "mobx";
import { useCallback, useEffect, useLayoutEffect } from "react";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { getCurrentAnalyticsUser } from "@/services/analytics/mParticleIdentity";
import { useRootStore } from "@/stores/RootStoreContext";

/** What happens because the member has come to the checkout, and what holds while they are there. */
export function useCheckoutVisit(): void {
  const {
    BrazeStore,
    CartStore,
    GroupOrderStore,
    MemberStore,
    OrderingContextStore,
    OrderStore,
    PaymentStore,
  } = useRootStore();
  const navigation = useNavigation();
  const memberId = MemberStore.profile?.id;
  const { restaurantId } = OrderingContextStore;

  // Before the first frame, so that the list doesn't show for a moment without its cards.
  useLayoutEffect(() => {
    if (!memberId || !restaurantId) return;
    PaymentStore.loadPaymentMethods({ restaurantId });
    getCurrentAnalyticsUser().then((userId) => userId && BrazeStore.setBrazeUserId(userId));
  }, [BrazeStore, PaymentStore, memberId, restaurantId]);

  // Nobody pays with what the list doesn't offer.
  useEffect(
    () =>
      autorun(() => {
        if (PaymentStore.loading || CartStore.isSent) return;
        if (CartStore.unofferedPaymentTypes.length > 0) CartStore.removeUnofferedPaymentTypes();
      }),
    [CartStore, PaymentStore],
  );

  // A group's host pays the amount that they see: no guest's cart comes in meanwhile.
  useLayoutEffect(() => {
    GroupOrderStore.pauseGuestCarts();
    return GroupOrderStore.resumeGuestCarts;
  }, [GroupOrderStore]);

  // Only this screen hears what comes of a payment.
  useEffect(
    () =>
      navigation.addListener("beforeRemove", (event) => {
        if (OrderStore.isSubmitting) event.preventDefault();
      }),
    [OrderStore, navigation],
  );

  useFocusEffect(
    useCallback(() => {
      CartStore.setFunnelTimestamp("begin_checkout");
      analytics.track(ANALYTICS_EVENTS.CHECKOUT_STARTED, {
        total: CartStore.totalPrices.dollarValue,
        coupon: CartStore.offer?.description,
        products: CartStore.analyticsProducts,
      });
    }, [CartStore]),
  );
}
