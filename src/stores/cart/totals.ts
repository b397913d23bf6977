import { getRoot } from "mobx-state-tree";
import { SURCHARGE_TYPE } from "@/constants";
import { Prices, type PricesRecord } from "../menu/Prices";
import type { Offer } from "../offers/Offer";
import type { RootStore } from "../RootStore";
import type { CartFields } from "./CartFields";
import { calculateDiscountPrices } from "./calculateDiscountPrices";
import { calculateSubtotalPrices } from "./calculateSubtotalPrices";
import type { contents } from "./contents";
import type { Surcharge } from "./Surcharge";

type Self = CartFields & ReturnType<typeof contents>;

export const linesTotal = (self: Self) => ({
  /** All lines, before the offer. `OrderStore.subTotal` is after it; a line's `subtotalPrices` are of one unit. */
  get subtotalPrices(): Prices {
    return calculateSubtotalPrices({ orderItems: self.orderItems });
  },
});

/** What the order costs. */
export const totals = (self: Self & ReturnType<typeof linesTotal>) => ({
  get discountPrices(): Prices {
    return this.getDiscountWith(self.offer);
  },
  /** What this offer would take off, in place of the applied one. */
  getDiscountWith(offer: Offer | null | undefined): Prices {
    const { orderItems, subtotalPrices } = self;
    return calculateDiscountPrices({ orderItems, offer, subtotalPrices });
  },
  /** Without it, an order with this offer can't be placed. */
  reachesMinimumOf(offer: Offer): boolean {
    return self.subtotalPrices.cents - this.getDiscountWith(offer).cents >= offer.minimumOrderSpend;
  },
  /** What the guest saves with this offer, if they order as it is: nothing where the order is too small for it. */
  getSavingWith(offer: Offer): Prices {
    return this.reachesMinimumOf(offer) ? this.getDiscountWith(offer) : new Prices();
  },
  get surchargePrices(): PricesRecord {
    return { cents: self.surcharges.reduce((sum, { amount }) => sum + amount, 0), points: 0 };
  },
  /** What the guest pays, delivery included. */
  get totalPrices(): Prices {
    return getRoot<RootStore>(self).OrderStore.payableTotal;
  },
  /** Through a gift or a discount; never for catering. */
  get hasFreeDelivery(): boolean {
    const { DeliveryStore, OrderingContextStore, OrderStore } = getRoot<RootStore>(self);
    if (!OrderingContextStore.isDelivery) return false;
    return OrderStore.freeDeliveryRewardApplied || DeliveryStore.deliveryCost?.cents === 0;
  },
  get holidaySurcharge(): Surcharge | undefined {
    return self.surcharges.find(({ type }) => type === SURCHARGE_TYPE.HOLIDAY_SURCHARGE);
  },
  get hasHolidaySurcharge(): boolean {
    return !!this.holidaySurcharge;
  },
});
