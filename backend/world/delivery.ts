/*
 * Works out whether a restaurant sends out a kind of order, what the courier costs and when the
 * food arrives. Price and time both grow with the straight-line distance to the customer.
 */
import type { DeliveryType } from "./orderTypes";
import type { Restaurant } from "./restaurants/Restaurant";
import type { Schema } from "./schemaTypes";

/** PLU of the drink that pays for the courier where `colaDeliversFree` holds. */
export const largeCola = "1001102";

export type Position = { latitude: number; longitude: number };

export type DeliveryOffer = {
  restaurant: Restaurant;
  fee: Schema<"Prices">;
  arrival: Date;
  isDiscountApplied: boolean;
};

type DeliveryOrder = {
  orderType: DeliveryType;
  to: Position;
  orderItems: Schema<"OrderItem">[];
  now: Date;
};

/** What a courier from this restaurant costs, and when the food is there. */
export function offerDelivery(restaurant: Restaurant, order: DeliveryOrder): DeliveryOffer {
  const kilometres = distanceBetween(restaurant, order.to) / 1_000;
  const isDiscountApplied =
    order.orderType === "DELIVERY" && restaurant.colaDeliversFree && order.orderItems.some(hasLargeCola);
  // Amounts are in cents, and only whole kilometres cost extra: 3.4 km comes to 495 + 3 * 100 =
  // 795 for DELIVERY.
  const basicFee = order.orderType === "DELIVERY" ? 4_95 : 25_00;
  const cents = isDiscountApplied ? 0 : basicFee + Math.floor(kilometres) * 1_00;
  // The same 3.4 km takes 15 + 5 + 11 = 31 minutes where the restaurant has no average of its own.
  const minutes = (restaurant.averageOrderTime ?? 15) + 5 + Math.ceil(kilometres * 3);
  return {
    restaurant,
    fee: { cents, points: cents / 10 },
    arrival: new Date(order.now.getTime() + minutes * 60_000),
    isDiscountApplied,
  };
}

function hasLargeCola({ productId, options }: Schema<"OrderItem">): boolean {
  // The drink counts as a product of its own or as an option within another. The dash keeps a
  // longer number with the same ending from matching.
  return productId.endsWith(`-${largeCola}`) || options.some(({ itemId }) => itemId === largeCola);
}

export function delivers(restaurant: Restaurant, orderType: DeliveryType): boolean {
  if (!restaurant.deliveryEnabled) return false;
  return orderType === "DELIVERY" || restaurant.cateringEnabled === true;
}

/** Metres, as the crow flies. */
export function distanceBetween(a: Position, b: Position): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const cosine =
    Math.sin(radians(a.latitude)) * Math.sin(radians(b.latitude)) +
    Math.cos(radians(a.latitude)) *
      Math.cos(radians(b.latitude)) *
      Math.cos(radians(a.longitude - b.longitude));
  // Rounding can lift the cosine of two equal points just above 1, where acos gives NaN, and that
  // would spread to fee and arrival.
  return Math.acos(Math.min(1, cosine)) * 6_371_000;
}
