import { compareStructural, reaction } from "mobx";
import { addDisposer, getEnv, getRoot } from "mobx-state-tree";
import { PAYMENT_TYPES, POINTS_PER_DOLLAR } from "@/constants";
import { priceFormatter } from "@/formatters";
import { getErrorMessage } from "@/services/api/ApiError";
import { isRecent } from "@/time/dateTime";
import { keepTrying } from "@/time/keepTrying";
import type { StoreEnvironment } from "../environment";
import type { Offer } from "../offers/Offer";
import type { RootStore } from "../RootStore";
import type { CartActions } from "./CartStore";

const HOUR = 60 * 60 * 1000;
const VALIDATION_DELAY = 500;

/** What the cart does by itself, as long as it lives. */
export const watchers = (self: CartActions) => {
  const getStores = (): RootStore => getRoot<RootStore>(self);

  /** An order that is placed stays as it was until the cart is cleared. */
  const followMenu = () =>
    reaction(
      () => (self.submitted || self.isInSyncWithMenu ? undefined : self.orderMenu?.version),
      (version) => {
        if (version) self.syncWithMenu(self.orderMenu);
      },
      { fireImmediately: true },
    );

  /** Other dayparts may be open at another time. */
  const followSchedule = () =>
    reaction(
      () => {
        const { schedule, time } = getStores().OrderingContextStore.fulfilmentOrEmpty;
        return { schedule, time };
      },
      () => {
        if (self.orderItems.length > 0) self.syncWithMenu(self.orderMenu);
      },
      { equals: compareStructural },
    );

  /**
   * An empty cart goes with the guest to the nearest restaurant: at once while it has none, else when they move. One that
   * was chosen, by whomever, stays for an hour: the position may come long after the guest has picked another.
   */
  const followPosition = () =>
    reaction(
      () => {
        const { LocationStore, OrderingContextStore, RestaurantStore } = getStores();
        const { latitude, longitude } = LocationStore;
        const { isDineIn, isPickUp, restaurantId } = OrderingContextStore;
        const lacksRestaurant = (isDineIn || isPickUp) && !restaurantId;
        return { latitude, longitude, lacksRestaurant, hasRestaurants: RestaurantStore.loaded };
      },
      ({ latitude, longitude, lacksRestaurant }, before) => {
        if (latitude === undefined || longitude === undefined || self.itemCount > 0) return;
        const lastChoice = getStores().OrderingContextStore.restaurantLastModified?.getTime() ?? 0;
        const hasMoved = latitude !== before.latitude || longitude !== before.longitude;
        if (lacksRestaurant || (hasMoved && !isRecent(lastChoice, HOUR))) {
          self.syncRestaurantWithLocation({ latitude, longitude });
        }
      },
      { equals: compareStructural },
    );

  /** A gift card may come to cover the order, or no longer do. */
  const followTotal = () =>
    reaction(
      () => [self.totalPrices.cents, self.payment.giftCard?.balance],
      () => {
        const { GIFT_CARD } = PAYMENT_TYPES;
        if (self.paymentTypes.includes(GIFT_CARD)) self.setSplitPaymentType(GIFT_CARD);
      },
      { equals: compareStructural },
    );

  /** Where points can't pay, no screen offers to take them out of the split, and they would bar the order. */
  const followPoints = () =>
    reaction(
      () => self.pointsPaymentDisabled && self.paymentTypes.includes(PAYMENT_TYPES.LOYALTY),
      (isBarred) => {
        if (isBarred) self.removeSplitPaymentType(PAYMENT_TYPES.LOYALTY);
      },
    );

  /**
   * Points may be spent elsewhere: the guest hears of it before something else pays more. An order that is sent may have
   * spent them itself.
   */
  const followBalance = () =>
    reaction(
      () => {
        const balance = getStores().MemberStore.profile?.balances.points;
        return !self.isSent && balance !== undefined && balance < self.loyaltyPointsToRedeem;
      },
      (isShort) => {
        if (!isShort) return;
        self.setLoyaltyPointsToRedeem(self.loyaltyPointsToRedeem);
        const cents = (self.loyaltyPointsToRedeem / POINTS_PER_DOLLAR) * 100;
        const share = cents > 0 ? `now pay ${priceFormatter(cents)} of it` : "no longer pay for it";
        getStores().AlertsStore.add({
          title: "Your order has been updated",
          body: `You have fewer points than you chose to use. They ${share}: please check what is left to pay.`,
        });
      },
    );

  /**
   * The chosen points were agreed to at their old worth. An order that is sent keeps them, and the guest hears of it if
   * they have to pay again.
   */
  const followWorthOfPoints = () => {
    let agreed = getStores().FeatureFlagStore.hasWholeDollarPoints;
    return reaction(
      () => (self.isSent ? agreed : getStores().FeatureFlagStore.hasWholeDollarPoints),
      (worth) => {
        agreed = worth;
        if (!self.hasPaymentType(PAYMENT_TYPES.LOYALTY)) return;
        self.removeSplitPaymentType(PAYMENT_TYPES.LOYALTY);
        getStores().AlertsStore.add({
          title: "Your order has been updated",
          body: "What your points are worth has changed, so we took them out of the payment. Please check what is left to pay.",
        });
      },
    );
  };

  /**
   * An offer may run out, be used elsewhere, or not be for another kind of order or restaurant. The guest hears of it
   * before they can pay the new price.
   */
  const followOffer = () => {
    let found: Offer | undefined;
    return reaction(
      () => {
        const { GroupOrderStore, MemberStore, OfferStore } = getStores();
        const isLoaded =
          OfferStore.ownOffersStatus !== "unknown" && OfferStore.promoCodesStatus !== "unknown";
        return {
          offer: self.offer,
          // An order that is sent may have used it up itself, and a group's guest has it back once they leave.
          isIdle: !self.isSent && !GroupOrderStore.isGroupInvitee,
          // After a new sign-in the order may be back before the member's offers. A guest has none to load.
          areOffersKnown: isLoaded || !MemberStore.isSignedIn,
        };
      },
      ({ offer, isIdle, areOffersKnown }) => {
        if (offer) found = offer;
        if (offer !== undefined || !found || !isIdle || !areOffersKnown) return;
        const { AlertsStore, OfferStore } = getStores();
        const reason = OfferStore.hasFailedToLoad ? "couldn't be loaded" : "can't be used for it any more";
        self.removeOffer();
        AlertsStore.add({
          title: "Your order has been updated",
          body: `The offer “${found.name}” ${reason}, so we took it off. Please check your new total.`,
        });
      },
    );
  };

  /** What a check of the order depends on. The surcharges aren't part of it: each check brings them anew. */
  function describeOrder(): object | undefined {
    const { isInSyncWithMenu, paymentTypes } = self;
    try {
      const order = self.toOrderInput();
      const orderTotal = getStores().OrderStore.subtotalWithDelivery.cents;
      return { ...order, surcharges: [], orderTotal, paymentTypes: [...paymentTypes], isInSyncWithMenu };
    } catch (error) {
      const { logger } = getEnv<StoreEnvironment>(self);
      logger.warn("Validation reaction data function threw", { error: getErrorMessage(error) });
      return undefined;
    }
  }

  /** Changes that come soon after each other are checked together, once the guest pauses. */
  const followOrder = () => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    addDisposer(self, () => clearTimeout(timer));
    return reaction(
      describeOrder,
      () => {
        clearTimeout(timer);
        timer = setTimeout(self.validateOrderIfOrderItems, VALIDATION_DELAY);
      },
      { equals: compareStructural },
    );
  };

  /** A connection comes back and a restaurant opens, though the order stays the same. */
  const followFailure = () => {
    let stopTrying = () => {};
    addDisposer(self, () => stopTrying());
    return reaction(
      () => self.hasNetworkError || self.errors.some(({ mayPass }) => mayPass),
      (mayPass) => {
        stopTrying();
        if (mayPass) stopTrying = keepTrying(self.validateOrderIfFailed);
      },
    );
  };

  /** Each order type has a gift of its own, or none, and a group's guest has none. Of a restaurant the next check tells. */
  const followOrderType = () =>
    reaction(
      () => {
        const { GroupOrderStore, OrderingContextStore } = getStores();
        const { isGroupInvitee } = GroupOrderStore;
        return { cartId: self.cartId, isGroupInvitee, orderType: OrderingContextStore.orderType };
      },
      ({ cartId }, before) => {
        // A cart that comes back after a lost session brings its own gift.
        if (cartId === before.cartId) self.applySurpriseAndDelightFromValidateOrder();
      },
      { equals: compareStructural },
    );

  /** The chosen gift may sell out, and another restaurant may give others. */
  const followGift = () =>
    reaction(
      () => {
        const { isSent, offeredGiftPlus, selectedGiftPlu, surpriseAndDelightIsEligible } = self;
        if (isSent || !surpriseAndDelightIsEligible) return false;
        return !!selectedGiftPlu && !offeredGiftPlus.includes(selectedGiftPlu);
      },
      (isGone) => {
        if (isGone) self.withdrawGift();
      },
    );

  return {
    afterAttach(): void {
      for (const follow of [
        followMenu,
        followSchedule,
        followPosition,
        followTotal,
        followPoints,
        followBalance,
        followWorthOfPoints,
        followOffer,
        followOrder,
        followFailure,
        followOrderType,
        followGift,
      ]) {
        addDisposer(self, follow());
      }
    },
  };
};
