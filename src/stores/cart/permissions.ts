import { getRoot } from "mobx-state-tree";
import { ORDER_TYPES, PAYMENT_TYPES, type PaymentType } from "@/constants";
import { centsFromDollars } from "../menu/formatters";
import type { RootStore } from "../RootStore";
import type { CartFields } from "./CartFields";
import type { contents } from "./contents";
import type { pointsPayment } from "./pointsPayment";
import type { paymentShares } from "./splitPayment";
import type { totals } from "./totals";

const { CREDIT_CARD, GIFT_CARD, GROUP_HOST, LOYALTY } = PAYMENT_TYPES;

type Self = CartFields & ReturnType<typeof contents>;

export const checkoutPermission = (self: Self) => {
  function isRestaurantReady(): boolean {
    const { DeliveryStore, OrderingContextStore } = getRoot<RootStore>(self);
    const { fulfilmentOrEmpty, isDineIn, orderType, restaurant, restaurantId, usesDeliveryFulfilment } =
      OrderingContextStore;
    if (!restaurantId || (isDineIn && !fulfilmentOrEmpty.tableNumber)) return false;
    if (usesDeliveryFulfilment) return DeliveryStore.allowCheckout;
    return !restaurant?.getFormattedStatusMessage({ orderType }).disableOptions;
  }

  return {
    get allowCheckout(): boolean {
      const { MenuStore, OrderStore } = getRoot<RootStore>(self);
      if (self.loading || MenuStore.loading || self.orderItems.length === 0) return false;
      return isRestaurantReady() && OrderStore.allErrors.length === 0;
    },
    /** Without an account. */
    get isGuestOrderingAvailable(): boolean {
      const { orderType, restaurant } = getRoot<RootStore>(self).OrderingContextStore;
      switch (orderType) {
        case ORDER_TYPES.DINE_IN:
          return !!restaurant?.dineInGuestCheckoutEnabled;
        case ORDER_TYPES.DELIVERY:
          return !!restaurant?.deliveryGuestCheckoutEnabled;
        case ORDER_TYPES.PICK_UP:
          return !!restaurant?.pickUpGuestCheckoutEnabled;
        case ORDER_TYPES.CATERING:
        case ORDER_TYPES.CATERING_DELIVERY:
          return !!restaurant?.cateringEnabled;
        default:
          return false;
      }
    },
  };
};

type PaidSelf = Self &
  ReturnType<typeof totals> &
  ReturnType<typeof paymentShares> &
  ReturnType<typeof pointsPayment> &
  ReturnType<typeof checkoutPermission>;

/** Whether the order can be placed with the payment as it is chosen. */
export const paymentPermission = (self: PaidSelf) => {
  /** Any other type takes what points and gift card leave. Without one they have to cover everything. */
  function isCovered(): boolean {
    const takesRest = (type: PaymentType) => type !== LOYALTY && type !== GIFT_CARD;
    return self.paymentShares.rest === 0 || self.paymentTypes.some(takesRest);
  }

  function canPayWithPoints(): boolean {
    if (self.pointsPaymentDisabled) return false;
    return self.redeemsInPart ? self.loyaltyAmountIsValid : self.memberHasEnoughPointsForPurchase;
  }

  const hasCard = () => !!self.payment.paymentMethod || !!self.payment.creditCard;

  /** One that doesn't cover the order goes with exactly one other type. */
  function canPayWithGiftCard(): boolean {
    const { giftCard } = self.payment;
    if (!giftCard || giftCard.hasExpired || giftCard.balance === 0) return false;
    return centsFromDollars(giftCard.balance) >= self.totalPrices.cents || self.paymentTypes.length === 2;
  }

  return {
    get allowCreateOrder(): boolean {
      const { GroupOrderStore } = getRoot<RootStore>(self);
      if (!self.allowCheckout || self.paymentTypes.length === 0 || !isCovered()) return false;
      if (self.hasPaymentType(LOYALTY) && !canPayWithPoints()) return false;
      if (self.hasPaymentType(CREDIT_CARD) && !hasCard()) return false;
      if (self.hasPaymentType(GIFT_CARD) && !canPayWithGiftCard()) return false;
      return !self.hasPaymentType(GROUP_HOST) || GroupOrderStore.isGroupInvitee;
    },
    /** A gift card is bought with money. */
    get allowCreateGiftCardOrder(): boolean {
      if (self.loading || self.paymentTypes.length === 0) return false;
      if (self.hasPaymentType(LOYALTY, GIFT_CARD)) return false;
      return !self.hasPaymentType(CREDIT_CARD) || hasCard();
    },
  };
};
