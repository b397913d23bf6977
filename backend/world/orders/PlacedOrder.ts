/*
 * Turns an order into the record that the API shows while it is active and once it is past. The
 * caller brings the lines, total and points ready made, and nothing is checked again here. Amounts
 * that arrive in cents as total and prices leave as dollars, and the order, its items and their
 * choices each get a random id.
 */
import { randomUUID } from "node:crypto";
import { offerDelivery } from "../delivery";
import { isDelivery } from "../orderTypes";
import type { Restaurant } from "../restaurants/Restaurant";
import type { Schema } from "../schemaTypes";
import { type OrderLine, pluOf } from "./orderLines";
import { progressOf } from "./progress";
import type { Refund } from "./refund";

/** An order that the kitchen has: the API shows it as an active order and, later, as a past one. */
export type PlacedOrder = Omit<
  Schema<"ActiveOrder"> & Schema<"PastOrder">,
  "restaurant" | "restaurantId" | "driverName" | "driverPhone"
> & {
  /**
   * The schemas' own versions of these three fields are taken out above, so that these can replace
   * them.
   */
  restaurantId: string;
  /**
   * Both driver fields are unset when the order is created.
   */
  driverName?: string;
  driverPhone?: string;
  /** What it brought the member, at once: the confirmation tells them their new balance. */
  earnedPoints: number;
  refund?: Refund;
};

/** A cart that became an order, or a part of a group's order. */
export type PlacedCart = {
  memberId: string;
  answer: Schema<"CreateOrderResult">;
};

type OrderToPlace = {
  /**
   * The split is required here, even if the schema leaves it open.
   */
  input: Pick<
    Schema<"OrderInput">,
    "orderType" | "orderItems" | "pickUpTime" | "tableNumber" | "deliveryAddress" | "deliveryNotes"
  > & { orderTotalSplitArray: Schema<"OrderTotalSplit">[] };
  restaurant: Restaurant;
  lines: OrderLine[];
  /** Cents. */
  total: number;
  deliveryFee: number;
  earnedPoints: number;
  now: Date;
};

/**
 * Whether `delivery` exists decides the shape of the result: with it come arrival time, tracking
 * URL and address, without it a pickup time.
 */
export function createPlacedOrder(order: OrderToPlace): PlacedOrder {
  const { input, restaurant, lines, now } = order;
  const { orderType, deliveryAddress } = input;
  // Made before the record because the tracking URL contains it too.
  const id = randomUUID();
  // Needs both an address and a delivery order type. An address left over on a pick-up order is
  // therefore ignored.
  const delivery =
    deliveryAddress && isDelivery(orderType)
      ? offerDelivery(restaurant, { orderType, to: deliveryAddress, orderItems: input.orderItems, now })
      : undefined;
  // The order starts at the first step of its type's progress. A total of 2595 cents becomes
  // 25.95. Unit and street are joined by a slash, and a missing unit leaves no stray slash behind.
  return {
    id,
    date: now.toISOString(),
    status: progressOf(orderType)[0],
    lastUpdatedTime: now.toISOString(),
    orderType,
    restaurantId: restaurant.id,
    table: input.tableNumber,
    pickupTime: delivery ? undefined : readyAt(input.pickUpTime, restaurant, now).toISOString(),
    estimatedDeliveryTime: delivery?.arrival.toISOString(),
    deliveryTrackingUrl: delivery && `/track/${id}`,
    deliveryFee: order.deliveryFee,
    deliveryNotes: input.deliveryNotes,
    deliveryAddress: delivery &&
      deliveryAddress && {
        address1: [deliveryAddress.unit, deliveryAddress.street].filter(Boolean).join("/"),
        suburb: deliveryAddress.suburb,
        state: deliveryAddress.state,
        postcode: deliveryAddress.postcode ?? "",
      },
    orderTotal: order.total / 100,
    orderTotalSplitArray: input.orderTotalSplitArray,
    orderItems: lines.map(createPlacedItem),
    earnedPoints: order.earnedPoints,
    isRefunded: false,
    isVisibleInHelpFlow: true,
    isRefundableAsGiftCard: true,
  };
}

function readyAt(pickUpTime: string | null | undefined, restaurant: Restaurant, now: Date): Date {
  // A given time has to be a valid date string, or `toISOString` in the caller throws.
  if (pickUpTime && pickUpTime !== "ASAP") return new Date(pickUpTime);
  // With no average known it takes 15 minutes, which is 900,000 ms. An average of 0 is kept, since
  // `??` replaces just null and undefined.
  return new Date(now.getTime() + (restaurant.averageOrderTime ?? 15) * 60_000);
}

/**
 * The price is that of one product without its options, which carry their own prices and
 * quantities below. An option that cost nothing is marked as not refundable.
 */
function createPlacedItem({ product, quantity, options }: OrderLine): Schema<"PlacedOrderItem"> {
  return {
    uuid: randomUUID(),
    productId: pluOf(product.id),
    productName: product.name,
    name: product.name,
    quantity,
    price: product.prices.cents / 100,
    choices: options.map((chosen) => ({
      uuid: randomUUID(),
      plu: chosen.option.plu,
      name: chosen.option.name,
      price: chosen.option.prices.cents / 100,
      quantity: chosen.quantity,
      isRefundable: chosen.option.prices.cents > 0,
    })),
  };
}
