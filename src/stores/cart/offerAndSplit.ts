import { getEnv, getRoot, type SnapshotIn } from "mobx-state-tree";
import { ANALYTICS_EVENTS, NEW_CARD_ID, PAYMENT_TYPES, type PaymentType, WALLETS } from "@/constants";
import { centsFromDollars, titleCase } from "@/formatters";
import type { StoreEnvironment } from "../environment";
import type { Offer } from "../offers/Offer";
import type { CreditCard } from "../payment/Payment";
import type { RootStore } from "../RootStore";
import type { CartViews } from "./CartViews";

const { CREDIT_CARD, GIFT_CARD, LOYALTY } = PAYMENT_TYPES;

/** With what the order is discounted, and between which kinds of payment its total is split. */
export const offerAndSplit = (self: CartViews) => {
  /** Points go with one other kind, a gift card that doesn't cover the order too. Other kinds replace each other. */
  function splitWith(chosen: PaymentType): PaymentType[] {
    const { payment, paymentTypes, totalPrices } = self;
    if (chosen === LOYALTY) return [LOYALTY];
    if (paymentTypes.includes(LOYALTY) && getRoot<RootStore>(self).FeatureFlagStore.hasWholeDollarPoints)
      return [LOYALTY, chosen];
    const giftCardCovers =
      !!payment.giftCard && centsFromDollars(payment.giftCard.balance) >= totalPrices.cents;
    if (giftCardCovers) return [chosen];
    if (chosen === GIFT_CARD) {
      return [...paymentTypes.filter((type) => type !== GIFT_CARD && type !== LOYALTY), GIFT_CARD];
    }
    return paymentTypes.includes(GIFT_CARD) ? [chosen, GIFT_CARD] : [chosen];
  }

  function reportPayment(): void {
    getEnv<StoreEnvironment>(self).analytics.track(ANALYTICS_EVENTS.PAYMENT_INFO_ENTERED, {
      total: self.totalPrices.dollarValue,
      products: self.analyticsProducts,
      paymentType: self.paymentTypes.map(titleCase).join(","),
      coupon: self.offer?.description,
    });
  }

  function releaseCard(): void {
    self.payment.setPaymentMethod(undefined);
    self.payment.setUseNewCreditCard(false);
  }

  function setSplitPaymentType(chosen: PaymentType): void {
    const { payment } = self;
    self.paymentTypes.replace(splitWith(chosen));
    if (chosen === LOYALTY) self.loyaltyPointsToRedeem = 0;
    if (!self.paymentTypes.includes(CREDIT_CARD)) releaseCard();
    // Any other token is only good for the payment that it was made for.
    const wallet = self.chosenWallet && WALLETS[self.chosenWallet];
    payment.setAlternativePaymentMethod(wallet?.token && { type: wallet.method, token: wallet.token });
    reportPayment();
  }

  function removeSplitPaymentType(type: PaymentType): void {
    if (!self.paymentTypes.remove(type)) return;
    if (type === LOYALTY) self.loyaltyPointsToRedeem = 0;
    else if (type !== GIFT_CARD) self.payment.setAlternativePaymentMethod(undefined);
  }

  function setLoyaltyPointsToRedeem(points: number): void {
    if (!getRoot<RootStore>(self).FeatureFlagStore.hasWholeDollarPoints) return;
    const balance = getRoot<RootStore>(self).MemberStore.profile?.balances.points ?? 0;
    const redeemed = Math.max(0, Math.min(points, balance));
    if (redeemed === 0) {
      removeSplitPaymentType(LOYALTY);
      return;
    }
    if (!self.paymentTypes.includes(LOYALTY)) self.paymentTypes.unshift(LOYALTY);
    self.loyaltyPointsToRedeem = redeemed;
  }

  return {
    updateOffer(offer: Offer): void {
      self.offer = offer;
    },
    removeOffer(): void {
      self.offer = null;
    },

    /** Pays with this kind too, or instead. */
    setSplitPaymentType,
    removeSplitPaymentType,
    removeUnofferedPaymentTypes(): void {
      for (const type of self.unofferedPaymentTypes) removeSplitPaymentType(type);
      if (!self.hasPaymentType(CREDIT_CARD)) releaseCard();
    },

    /** As many as the member has, at most. */
    setLoyaltyPointsToRedeem,
    /** Switched on, points pay as much as they can, and alone until another kind is chosen. */
    togglePoints(isOn: boolean): void {
      if (!isOn) {
        removeSplitPaymentType(LOYALTY);
        return;
      }
      setSplitPaymentType(LOYALTY);
      setLoyaltyPointsToRedeem(self.maxPointsDollars);
    },

    /** Pays with the card that was just entered. */
    payWithNewCard(card: SnapshotIn<typeof CreditCard>, { shouldStore }: { shouldStore: boolean }): void {
      setSplitPaymentType(CREDIT_CARD);
      self.payment.setPaymentMethod(undefined);
      self.payment.setCreditCard(card);
      self.payment.setUseNewCreditCard(true);
      self.payment.setStorePaymentMethod(shouldStore);
    },
    /** Asks anew for the chosen cards: a gift card may have been used elsewhere, and a stored one removed. Never fails. */
    async refreshCards(): Promise<void> {
      const { paymentMethod } = self.payment;
      const { OrderingContextStore, PaymentStore } = getRoot<RootStore>(self);
      const { restaurantId } = OrderingContextStore;
      await Promise.all([
        paymentMethod && restaurantId && PaymentStore.loadPaymentMethods({ restaurantId }),
        // Where nobody can tell, the server decides when the order comes.
        self.payment.refreshGiftCard().catch(() => {}),
      ]);
    },
    /** Pays with this stored card or the entered one, or no longer if it did. */
    updatePaymentState(id: string): void {
      const { payment } = self;
      const { storedPaymentMethods } = getRoot<RootStore>(self).PaymentStore;
      const stored = storedPaymentMethods.find((card) => card.id === id);
      payment.setPaymentMethod(stored === payment.paymentMethod ? undefined : stored);
      payment.setUseNewCreditCard(id === NEW_CARD_ID && !payment.useNewCreditCard);
      if (payment.canChargeCard) setSplitPaymentType(CREDIT_CARD);
      else removeSplitPaymentType(CREDIT_CARD);
    },
  };
};
