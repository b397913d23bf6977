import { getRoot } from "mobx-state-tree";
import { PAYMENT_TYPES } from "@/constants";
import type { RootStore } from "../RootStore";
import type { PricedCart } from "./PricedCart";

/** Why points can't pay the order, in the words of different screens. */
type PointsRefusal = {
  reason: string;
  message: { heading: string; body: string };
};

const OFFER_APPLIED: PointsRefusal = {
  reason: "points can't be used with a promo",
  message: {
    heading: "Points can't be used on this order",
    body: "Looks like you've already applied an offer! You can't pay with points when there's a promo in use",
  },
};
const FREE_DELIVERY: PointsRefusal = {
  reason: "points can't be used with free delivery",
  message: {
    heading: "Points can't be used on this order",
    body: "Looks like you're getting free delivery! You can't pay with points when there's a promo in use",
  },
};
const HOLIDAY: PointsRefusal = {
  reason: "points unavailable on public holidays",
  message: {
    heading: "Points can't be used right now",
    body: "Our team is working hard to get your meal to you! A holiday surcharge applies, so you can't pay with points on this order.",
  },
};

/** What the order does for the member's points, and whether they can pay it. */
export const pointsPayment = (self: PricedCart) => {
  const getBalance = () => getRoot<RootStore>(self).MemberStore.profile?.balances.points;

  function findRefusal(): PointsRefusal | undefined {
    if (self.offer) return OFFER_APPLIED;
    if (self.hasFreeDelivery) return FREE_DELIVERY;
    return self.hasHolidaySurcharge ? HOLIDAY : undefined;
  }

  return {
    /** For what is paid with money, without the delivery fee: a tenth of it in dollars, or one for each dollar. */
    get pointsToEarn(): number {
      const deliveryFee = getRoot<RootStore>(self).OrderStore.deliveryCost?.cents ?? 0;
      const cents = Math.max(0, self.totalPrices.cents - self.paymentShares.loyalty - deliveryFee);
      return self.redeemsInPart ? Math.round(cents / 10) / 100 : Math.round(cents / 100);
    },
    /** The member has chosen to spend some points, and has them. */
    get loyaltyAmountIsValid(): boolean {
      if (!self.redeemsInPart || !self.hasPaymentType(PAYMENT_TYPES.LOYALTY)) return true;
      const { loyaltyPointsToRedeem } = self;
      return loyaltyPointsToRedeem > 0 && loyaltyPointsToRedeem <= (getBalance() ?? 0);
    },
    get memberHasEnoughPointsForPurchase(): boolean {
      const balance = getBalance();
      return balance !== undefined && balance >= self.totalPrices.points;
    },

    get pointsPaymentDisabled(): boolean {
      return !!findRefusal();
    },
    get pointsPaymentDisabledReason(): string | null {
      return findRefusal()?.reason ?? null;
    },
    get pointsPaymentDisabledMessage(): PointsRefusal["message"] | null {
      return findRefusal()?.message ?? null;
    },
  };
};
