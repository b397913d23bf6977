import { getRoot } from "mobx-state-tree";
import { PAYMENT_TYPES, type PaymentType } from "@/constants";
import type { RootStore } from "../RootStore";
import type { PricedCart } from "./PricedCart";
import type { pointsPayment } from "./pointsPayment";

const { APPLE_PAY, CREDIT_CARD, GIFT_CARD, GOOGLE_PAY, PAYPAL } = PAYMENT_TYPES;

/** Which ways to pay the checkout offers for this order, by what was last loaded about its restaurant. */
export const offeredPayments = (self: PricedCart & ReturnType<typeof pointsPayment>) => {
  function isOffered(type: PaymentType): boolean {
    const { FeatureFlagStore: flags, PaymentStore } = getRoot<RootStore>(self);
    const wallets = PaymentStore.alternativePaymentMethods;
    const { giftCard, newCard, paymentMethod } = self.payment;
    const card = newCard ?? paymentMethod;
    const costsSomething = self.totalPrices.cents > 0;
    switch (type) {
      case APPLE_PAY:
        return costsSomething && wallets.isApplePaySupported && flags.isActive("pay-with-apple-pay");
      case GOOGLE_PAY:
        return costsSomething && wallets.isGooglePaySupported && flags.isActive("pay-with-google-pay");
      case PAYPAL:
        return costsSomething && wallets.isPaypalSupported && flags.isActive("pay-with-paypal");
      case CREDIT_CARD:
        return !!card && PaymentStore.accepts(card);
      case GIFT_CARD:
        // One that can't pay stands in the list with the reason, for as long as there is a list.
        return !!giftCard?.canPay || !self.pointsPayAll;
      default:
        return true;
    }
  }

  return {
    /** Of cards and gift cards, it tells about the one that is chosen. */
    isOffered,
    /** Chosen at another restaurant, or for the order as it was before. */
    get unofferedPaymentTypes(): PaymentType[] {
      return self.paymentTypes.filter((type) => !isOffered(type));
    },
  };
};
