import { getRoot } from "mobx-state-tree";
import { ORDER_TYPES, PAYMENT_TYPES, type PaymentType } from "@/constants";
import { centsFromDollars } from "@/formatters";
import type { RootStore } from "../RootStore";
import type { PricedCart } from "./PricedCart";
import type { pointsPayment } from "./pointsPayment";

const { CREDIT_CARD, GIFT_CARD, GROUP_HOST, LOYALTY } = PAYMENT_TYPES;

type Self = PricedCart & ReturnType<typeof pointsPayment>;

/** How far the guest may go with the order as it is. */
export const permissions = (self: Self) => {
  /** Whatever else keeps a restaurant from the order is among the errors that the guest reads. */
  function isDelivererReady(): boolean {
    const { DeliveryStore, OrderingContextStore } = getRoot<RootStore>(self);
    const { restaurantId, usesDeliveryFulfilment } = OrderingContextStore;
    return !usesDeliveryFulfilment || (!!restaurantId && DeliveryStore.allowCheckout);
  }

  function isBeingChecked(): boolean {
    return self.loading || getRoot<RootStore>(self).MenuStore.loading;
  }

  /** On a holiday a new price has a new surcharge. If nobody can tell it, the server decides when the order comes. */
  function isSurchargeOutdated(): boolean {
    if (self.surcharges.length === 0 || self.hasNetworkError) return false;
    return self.surchargedCents !== getRoot<RootStore>(self).OrderStore.subtotalWithDelivery.cents;
  }

  /** Any other type takes what points and gift card leave. Without one they have to cover everything. */
  function getUncoveredCents(): number {
    const takesRest = (type: PaymentType) => type !== LOYALTY && type !== GIFT_CARD;
    return self.paymentTypes.some(takesRest) ? 0 : self.paymentShares.rest;
  }

  function canPayWithPoints(): boolean {
    if (self.pointsPaymentDisabled) return false;
    return getRoot<RootStore>(self).FeatureFlagStore.hasWholeDollarPoints
      ? self.loyaltyAmountIsValid
      : self.memberHasEnoughPointsForPurchase;
  }

  /** One that doesn't cover the order goes with exactly one other type. */
  function canPayWithGiftCard(): boolean {
    const { giftCard } = self.payment;
    if (!giftCard?.canPay) return false;
    return centsFromDollars(giftCard.balance) >= self.totalPrices.cents || self.paymentTypes.length === 2;
  }

  /** What is chosen may turn out not to be offered here. */
  function isPaymentBeingChecked(): boolean {
    const { loading } = getRoot<RootStore>(self).PaymentStore;
    return loading && self.paymentTypes.length > 0 && !self.pointsPayAll;
  }

  function isPaymentComplete(): boolean {
    if (self.paymentTypes.length === 0 || getUncoveredCents() > 0) return false;
    if (isPaymentBeingChecked()) return false;
    if (self.hasPaymentType(LOYALTY) && !canPayWithPoints()) return false;
    if (self.hasPaymentType(CREDIT_CARD) && !self.payment.canChargeCard) return false;
    if (self.hasPaymentType(GIFT_CARD) && !canPayWithGiftCard()) return false;
    return !self.hasPaymentType(GROUP_HOST) || getRoot<RootStore>(self).GroupOrderStore.isGroupInvitee;
  }

  return {
    /** As far as is known. */
    get isOrderSound(): boolean {
      if (!self.isInSyncWithMenu || self.orderItems.length === 0) return false;
      return isDelivererReady() && getRoot<RootStore>(self).OrderStore.allErrors.length === 0;
    },
    get allowCheckout(): boolean {
      return !isBeingChecked() && this.isOrderSound;
    },
    /** What the chosen kinds of payment leave to pay. */
    get uncoveredCents(): number {
      return getUncoveredCents();
    },
    get isPaymentBeingChecked(): boolean {
      return isPaymentBeingChecked();
    },
    /** The guest has yet to see what they will pay. */
    get isPriceBeingChecked(): boolean {
      return this.isOrderSound && isSurchargeOutdated();
    },
    /**
     * With the payment as it is chosen. A running check is only waited for where it may change the price: the server
     * checks what it is sent.
     */
    get isReadyToPay(): boolean {
      return this.isOrderSound && !isSurchargeOutdated() && isPaymentComplete();
    },
    /** And no check is running. */
    get allowCreateOrder(): boolean {
      return this.isReadyToPay && !isBeingChecked();
    },
    /** A gift card is bought with money. */
    get allowCreateGiftCardOrder(): boolean {
      if (self.loading || self.paymentTypes.length === 0 || self.hasPaymentType(LOYALTY, GIFT_CARD))
        return false;
      return !self.hasPaymentType(CREDIT_CARD) || self.payment.canChargeCard;
    },
    /** The restaurant takes such an order without an account. */
    get isGuestOrderingAvailable(): boolean {
      const { orderType, restaurant } = getRoot<RootStore>(self).OrderingContextStore;
      if (!orderType || !restaurant) return false;
      switch (orderType) {
        case ORDER_TYPES.DINE_IN:
          return restaurant.dineInGuestCheckoutEnabled;
        case ORDER_TYPES.DELIVERY:
          return restaurant.deliveryGuestCheckoutEnabled;
        case ORDER_TYPES.PICK_UP:
          return restaurant.pickUpGuestCheckoutEnabled;
        default:
          return !!restaurant.cateringEnabled;
      }
    },
  };
};
