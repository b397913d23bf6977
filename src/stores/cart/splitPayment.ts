import { getRoot } from "mobx-state-tree";
import { PAYMENT_TYPES, type PaymentType } from "@/constants";
import { centsFromDollars, priceFormatter } from "../menu/formatters";
import type { RootStore } from "../RootStore";
import type { CartFields } from "./CartFields";
import type { orderEditing } from "./orderEditing";
import type { totals } from "./totals";

type Self = CartFields & ReturnType<typeof orderEditing> & ReturnType<typeof totals>;

/** Cents. Together they are the order's total. */
export type PaymentShares = {
  loyalty: number;
  giftCard: number;
  /** For a card or wallet. */
  rest: number;
};

const { GIFT_CARD, LOYALTY } = PAYMENT_TYPES;

export const paymentShares = (self: Self) => {
  const redeemsInPart = () =>
    getRoot<RootStore>(self).FeatureFlagStore.isActive("partial-point-redemption-enabled");

  return {
    /** Any of them is chosen. */
    hasPaymentType(...paymentTypes: PaymentType[]): boolean {
      return paymentTypes.some((paymentType) => self.paymentTypes.includes(paymentType));
    },
    /** Points pay any part of an order, at a dollar each. Otherwise they pay a whole one, at its price in points. */
    get redeemsInPart(): boolean {
      return redeemsInPart();
    },
    /** Points pay first, then the gift card with what it holds. */
    get paymentShares(): PaymentShares {
      const { loyaltyPointsToRedeem, payment, paymentTypes, totalPrices } = self;
      const total = totalPrices.cents;
      const points = redeemsInPart() ? centsFromDollars(loyaltyPointsToRedeem) : total;
      const balance = centsFromDollars(payment.giftCard?.balance ?? 0);
      const loyalty = paymentTypes.includes(LOYALTY) ? Math.min(points, total) : 0;
      const giftCard = paymentTypes.includes(GIFT_CARD) ? Math.min(balance, total - loyalty) : 0;
      return { loyalty, giftCard, rest: total - loyalty - giftCard };
    },
  };
};

/** Who pays how much, in cents and as texts. */
export const splitPayment = (self: Self & ReturnType<typeof paymentShares>) => {
  /** Of an order that is being changed, the points were taken when it was placed. */
  function getPaidWithPoints(): number {
    const { isEditingOrder, orderUuid = "", paymentShares, totalPrices } = self;
    if (!isEditingOrder) return paymentShares.loyalty;
    const placedOrder = getRoot<RootStore>(self).PastOrdersStore.getCateringOrderById(orderUuid);
    return Math.min(placedOrder?.loyaltyAmountCents ?? 0, totalPrices.cents);
  }

  const getLeftToPay = () => Math.max(0, self.totalPrices.cents - getPaidWithPoints());
  const getWithoutGiftCard = () => self.totalPrices.cents - self.paymentShares.giftCard;

  return {
    get splitAmountLoyalty(): number {
      return self.paymentShares.loyalty;
    },
    get splitDollarAmountLoyalty(): string {
      return (self.paymentShares.loyalty / 100).toFixed(2);
    },
    get splitAmountGiftCard(): number {
      return self.paymentShares.giftCard;
    },
    get splitAmountGiftCardFormatted(): string {
      return priceFormatter(self.paymentShares.giftCard);
    },
    /** What points pay is part of it. */
    get splitAmountNonGiftCard(): number {
      return getWithoutGiftCard();
    },
    get splitAmountNonGiftCardFormatted(): string {
      return priceFormatter(getWithoutGiftCard());
    },
    get loyaltyAppliedCents(): number {
      return getPaidWithPoints();
    },
    get payableAfterPointsCents(): number {
      return getLeftToPay();
    },
    /** Of a catering order. */
    get formattedPricePerPerson(): string | null {
      const { cateringHeadcount, isCateringOrder } = getRoot<RootStore>(self).OrderingContextStore;
      return isCateringOrder && cateringHeadcount ? priceFormatter(getLeftToPay() / cateringHeadcount) : null;
    },
  };
};
