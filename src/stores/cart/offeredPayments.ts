import { getRoot } from "mobx-state-tree";
import { isWallet, PAYMENT_TYPES, type PaymentType, WALLETS } from "@/constants";
import type { RootStore } from "../RootStore";
import type { PricedCart } from "./PricedCart";
import type { pointsPayment } from "./pointsPayment";

const { CREDIT_CARD, GIFT_CARD, GROUP_HOST, LOYALTY } = PAYMENT_TYPES;

/** Which ways to pay the checkout offers for this order, by what was last loaded about its restaurant. */
export const offeredPayments = (self: PricedCart & ReturnType<typeof pointsPayment>) => {
  function isOffered(type: PaymentType): boolean {
    const { FeatureFlagStore, PaymentStore } = getRoot<RootStore>(self);
    if (isWallet(type)) {
      const { field, flag } = WALLETS[type];
      const { isSupported } = PaymentStore.alternativePaymentMethods[field];
      return isSupported && FeatureFlagStore.isActive(flag) && self.totalPrices.cents > 0;
    }
    const { giftCard, newCard, paymentMethod } = self.payment;
    const card = newCard ?? paymentMethod;
    switch (type) {
      case CREDIT_CARD:
        return !!card && PaymentStore.accepts(card);
      case GIFT_CARD:
        // One that can't pay stands in the list with the reason, for as long as there is a list.
        return !!giftCard?.canPay || !self.pointsPayAll;
      case LOYALTY:
      case GROUP_HOST:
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
