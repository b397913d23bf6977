import { getRoot } from "mobx-state-tree";
import { PAYMENT_TYPES, POINTS_PER_DOLLAR } from "@/constants";
import { priceFormatter } from "@/formatters";
import type { RootStore } from "../RootStore";
import { calculateEarnedPoints } from "./calculateEarnedPoints";
import type { PricedCart } from "./PricedCart";

/** Why points can't pay the order, in the words of different screens. */
type PointsRefusal = {
  reason: string;
  text: string;
  message: { heading: string; body: string };
};

const OFFER_APPLIED: PointsRefusal = {
  reason: "points can't be used with a promo",
  text: "Unavailable with offer.",
  message: {
    heading: "Points can't be used on this order",
    body: "Looks like you've already applied an offer! You can't pay with points when there's a promo in use",
  },
};
const FREE_DELIVERY: PointsRefusal = {
  reason: "points can't be used with free delivery",
  text: "Unavailable with Free Delivery offer.",
  message: {
    heading: "Points can't be used on this order",
    body: "Looks like you're getting free delivery! You can't pay with points when there's a promo in use",
  },
};
const HOLIDAY: PointsRefusal = {
  reason: "points unavailable on public holidays",
  text: "Points payments can’t be used when a Public Holiday surcharge is added.",
  message: {
    heading: "Points can't be used right now",
    body: "Our team is working hard to get your meal to you! A holiday surcharge applies, so you can't pay with points on this order.",
  },
};

/** What the order does for the member's points, and whether they can pay it. */
export const pointsPayment = (self: PricedCart) => {
  const getBalance = () => getRoot<RootStore>(self).MemberStore.profile?.balances.points;
  const hasWholeDollarPoints = () => getRoot<RootStore>(self).FeatureFlagStore.hasWholeDollarPoints;

  return {
    get pointsToEarn(): number {
      const deliveryFee = getRoot<RootStore>(self).OrderStore.deliveryCost?.cents ?? 0;
      const moneyCents = self.totalPrices.cents - self.paymentShares.loyalty;
      return calculateEarnedPoints({ moneyCents, deliveryFee, hasWholeDollarPoints: hasWholeDollarPoints() });
    },
    /** The member has chosen to spend some points, and has them. */
    get loyaltyAmountIsValid(): boolean {
      if (!hasWholeDollarPoints() || !self.hasPaymentType(PAYMENT_TYPES.LOYALTY)) return true;
      const { loyaltyPointsToRedeem } = self;
      return loyaltyPointsToRedeem > 0 && loyaltyPointsToRedeem <= (getBalance() ?? 0);
    },
    get memberHasEnoughPointsForPurchase(): boolean {
      const balance = getBalance();
      return balance !== undefined && balance >= self.totalPrices.points;
    },

    /** The most that the member can pay in points: their balance, or the whole order. */
    get maxPointsDollars(): number {
      const balance = Number(getRoot<RootStore>(self).MemberStore.profile?.displayPointsInDollars) || 0;
      return Math.min(balance, self.totalPrices.cents / 100);
    },
    /** What the totals take off for points. Points that can only pay a whole order get no row there. */
    get pointsShareCents(): number {
      return hasWholeDollarPoints() ? self.splitAmountLoyalty : 0;
    },
    /** Fewer than were chosen, if the total has fallen since. */
    get pointsSpent(): number {
      return (this.pointsShareCents / 100) * POINTS_PER_DOLLAR;
    },
    /** The total that is shown under the points' share. */
    get remainingCents(): number {
      return self.totalPrices.cents - this.pointsShareCents;
    },

    /** An order that is edited keeps the points that it was paid with. */
    get loyaltyAppliedCents(): number {
      if (!self.isEditingOrder) return self.splitAmountLoyalty;
      return Math.min(self.editedOrder?.loyaltyAmountCents ?? 0, self.totalPrices.cents);
    },
    get payableAfterPointsCents(): number {
      return self.totalPrices.cents - this.loyaltyAppliedCents;
    },
    /** No other method is asked for then. */
    get pointsPayAll(): boolean {
      return self.hasPaymentType(PAYMENT_TYPES.LOYALTY) && this.payableAfterPointsCents === 0;
    },
    /** Only catering counts heads. */
    get formattedPricePerPerson(): string | null {
      const { cateringHeadcount } = getRoot<RootStore>(self).OrderingContextStore;
      return cateringHeadcount ? priceFormatter(this.payableAfterPointsCents / cateringHeadcount) : null;
    },

    get pointsPaymentDisabledDueToOffer(): boolean {
      return !!self.offer;
    },
    get pointsPaymentDisabledDueToDeliveryOffer(): boolean {
      return self.hasFreeDelivery;
    },
    /** The first cause gives all the texts. */
    get pointsRefusal(): PointsRefusal | undefined {
      if (this.pointsPaymentDisabledDueToOffer) return OFFER_APPLIED;
      if (this.pointsPaymentDisabledDueToDeliveryOffer) return FREE_DELIVERY;
      return self.hasHolidaySurcharge ? HOLIDAY : undefined;
    },
    get pointsPaymentDisabled(): boolean {
      return !!this.pointsRefusal;
    },
    get pointsPaymentDisabledReason(): string | null {
      return this.pointsRefusal?.reason ?? null;
    },
    get pointsPaymentDisabledText(): string | null {
      return this.pointsRefusal?.text ?? null;
    },
    get pointsPaymentDisabledMessage(): PointsRefusal["message"] | null {
      return this.pointsRefusal?.message ?? null;
    },
  };
};
