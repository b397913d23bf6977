/*
 * Adds up what an order costs, in whole steps from the lines to the total. The discount comes off
 * first, the delivery fee goes on, and the surcharges are worked out on that sum.
 */
import { offerDelivery } from "../delivery";
import type { Offer } from "../offers/offers";
import { isDelivery } from "../orderTypes";
import { isHoliday, type Restaurant } from "../restaurants/Restaurant";
import type { Schema } from "../schemaTypes";
import { discountOf } from "./discount";
import { freeDelivery, reportGift } from "./giftCampaigns";
import { type OrderLine, subtotalOf } from "./orderLines";

/** What an order costs by the kitchen's own prices, in cents. */
export type Bill = {
  subtotal: number;
  discount: number;
  deliveryFee: number;
  surcharges: Schema<"Surcharge">[];
  total: number;
};

type BilledOrder = {
  restaurant: Restaurant;
  input: Schema<"OrderInput">;
  lines: OrderLine[];
  offer: Offer | undefined;
  now: Date;
};

export function createBill({ restaurant, input, lines, offer, now }: BilledOrder): Bill {
  const subtotal = subtotalOf(lines);
  const discount = offer ? discountOf(offer, lines) : 0;
  const deliveryFee = deliveryFeeOf({ restaurant, input, lines, now });
  // The surcharge applies to the delivery fee as well. With 4000 for the food, 500 off and a fee
  // of 700, this is 4200; a holiday adds 630, which makes 4830.
  const beforeSurcharges = subtotal - discount + deliveryFee;
  const surcharges = surchargesOn(beforeSurcharges, restaurant, now);
  // The sum starts from the amount before surcharges, so an empty list leaves that as the total.
  const total = surcharges.reduce((sum, { amount }) => sum + amount, beforeSurcharges);
  return { subtotal, discount, deliveryFee, surcharges, total };
}

export function surchargesOn(cents: number, restaurant: Restaurant, now: Date): Schema<"Surcharge">[] {
  // On ordinary days the list is empty, rather than holding a surcharge of 0.
  if (!isHoliday(restaurant, now)) return [];
  return [
    {
      type: "HOLIDAY_SURCHARGE",
      name: "Public holiday surcharge",
      description: "Keeps the grill hot and the team happy on a public holiday.",
      isPercentage: true,
      surcharge: 15,
      amount: Math.round(cents * 0.15),
    },
  ];
}

function deliveryFeeOf({ restaurant, input, lines, now }: Omit<BilledOrder, "offer">): number {
  const { orderType, deliveryAddress, orderItems } = input;
  // The check also narrows the types, which `offerDelivery` below relies on.
  if (!deliveryAddress || !isDelivery(orderType)) return 0;
  // Choosing the gift is not enough: the lines must also make it eligible, or the normal fee is
  // due.
  if (input.selectedGiftPlu === freeDelivery && reportGift(orderType, lines)?.isEligible) return 0;
  return offerDelivery(restaurant, { orderType, to: deliveryAddress, orderItems, now }).fee.cents;
}
