import { getRoot } from "mobx-state-tree";
import { isWallet, PAYMENT_TYPES, type PaymentType, type Wallet } from "@/constants";
import { centsFromDollars, priceFormatter } from "@/formatters";
import type { RootStore } from "../RootStore";
import type { CartFields } from "./CartFields";
import type { totals } from "./totals";

/** Cents. Together they are the order's total. */
export type PaymentShares = {
  loyalty: number;
  giftCard: number;
  /** For a card or wallet. */
  rest: number;
};

const { GIFT_CARD, LOYALTY } = PAYMENT_TYPES;

/** Who pays how much. */
export const splitPayment = (self: CartFields & ReturnType<typeof totals>) => {
  function getShares(): PaymentShares {
    const { loyaltyPointsToRedeem, payment, paymentTypes, totalPrices } = self;
    const total = totalPrices.cents;
    const { hasWholeDollarPoints } = getRoot<RootStore>(self).FeatureFlagStore;
    const points = hasWholeDollarPoints ? centsFromDollars(loyaltyPointsToRedeem) : total;
    const balance = centsFromDollars(payment.giftCard?.balance ?? 0);
    const loyalty = paymentTypes.includes(LOYALTY) ? Math.min(points, total) : 0;
    const giftCard = paymentTypes.includes(GIFT_CARD) ? Math.min(balance, total - loyalty) : 0;
    return { loyalty, giftCard, rest: total - loyalty - giftCard };
  }

  const getWithoutGiftCard = () => self.totalPrices.cents - getShares().giftCard;

  return {
    /** Any of them is chosen. */
    hasPaymentType(...paymentTypes: PaymentType[]): boolean {
      return paymentTypes.some((paymentType) => self.paymentTypes.includes(paymentType));
    },
    get chosenWallet(): Wallet | undefined {
      return self.paymentTypes.find(isWallet);
    },
    /** The chosen one, unless points and gift card pay all. */
    get payingWallet(): Wallet | undefined {
      const { giftCard, loyalty, rest } = getShares();
      return rest === 0 && giftCard + loyalty > 0 ? undefined : this.chosenWallet;
    },
    /** Points pay first, then the gift card with what it holds. */
    get paymentShares(): PaymentShares {
      return getShares();
    },
    get splitAmountLoyalty(): number {
      return getShares().loyalty;
    },
    /** Without a "$". */
    get splitDollarAmountLoyalty(): string {
      return (getShares().loyalty / 100).toFixed(2);
    },
    get splitAmountGiftCard(): number {
      return getShares().giftCard;
    },
    get splitAmountGiftCardFormatted(): string {
      return priceFormatter(getShares().giftCard);
    },
    /** What points pay is part of it. */
    get splitAmountNonGiftCard(): number {
      return getWithoutGiftCard();
    },
    get splitAmountNonGiftCardFormatted(): string {
      return priceFormatter(getWithoutGiftCard());
    },
  };
};
