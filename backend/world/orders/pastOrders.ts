/*
 * Builds orders that already lie in the past. createPastOrders looks up each remembered dish on
 * the menu that findMenu gives, prices the lines, has createPlacedOrder date the order back and
 * then sets its final status. createBareOrder consults no menu and writes its order out as it
 * stands.
 */
import { randomUUID } from "node:crypto";
import { inDays } from "../inDays";
import type { FindMenu } from "../menu/openMenus";
import { pointsEarned } from "../points";
import type { Restaurant } from "../restaurants/Restaurant";
import type { Schema } from "../schemaTypes";
import { type OrderLine, subtotalOf } from "./orderLines";
import { createPlacedOrder, type PlacedOrder } from "./PlacedOrder";
import { progressOf } from "./progress";

type Remembered = {
  daysAgo: number;
  orderType: Schema<"OrderType">;
  /** PLUs of the products, each with those of its options. */
  dishes: Record<string, string[]>;
};

/** Newest first. */
const remembered: Remembered[] = [
  {
    daysAgo: 2,
    orderType: "PICK_UP",
    dishes: { "1000402": ["2000401", "2000102", "2000002"], "1000709": [] },
  },
  { daysAgo: 6, orderType: "PICK_UP", dishes: { "1000205": ["2000001"], "1000701": [], "1001101": [] } },
  { daysAgo: 13, orderType: "DINE_IN", dishes: { "1000101": ["2000003"], "1000901": [] } },
  { daysAgo: 40, orderType: "PICK_UP", dishes: { "1000252": ["2000004", "1000705", "1001109"] } },
];

/** From a restaurant that is no more. Its till kept only what the API insists on. */
export function createBareOrder(now: Date): PlacedOrder {
  // There is no orderTotal, so worthOf in refund.ts makes 0 cents of the whole order.
  return {
    id: randomUUID(),
    date: inDays(now, -90),
    status: "SERVED_BY_KITCHEN",
    orderType: "PICK_UP",
    restaurantId: "108",
    orderItems: [{ productName: "Classic Burger", name: "Classic Burger", quantity: 2, price: 11.5 }],
    earnedPoints: 0,
  };
}

/** What a regular has eaten at the two first restaurants. */
export function createPastOrders(restaurants: Restaurant[], findMenu: FindMenu, now: Date): PlacedOrder[] {
  return remembered.flatMap(({ daysAgo, orderType, dishes }, index) => {
    // Entries alternate: indexes 0 and 2 go to the first restaurant, 1 and 3 to the second. With a
    // single restaurant the odd ones are dropped.
    const restaurant = restaurants[index % 2];
    if (!restaurant) return [];
    const menu = findMenu(restaurant, orderType);
    const lines = Object.entries(dishes).flatMap(([plu, optionPlus]): OrderLine[] => {
      const product = menu.products.get(`${menu.id}-${plu}`);
      const options = product?.choices
        .flatMap((choice) => choice.options)
        .filter((option) => optionPlus.includes(option.plu))
        .map((option) => ({ option, quantity: 1 }));
      // A product that this menu lacks takes its whole line with it, while a missing option only
      // leaves its line cheaper.
      return product && options ? [{ product, options, quantity: 1 }] : [];
    });
    const total = subtotalOf(lines);
    const order = createPlacedOrder({
      input: {
        orderType,
        orderItems: [],
        tableNumber: orderType === "DINE_IN" ? "12" : undefined,
        orderTotalSplitArray: [{ paymentType: "CREDIT_CARD", orderTotal: total }],
      },
      ...{ restaurant, lines, total },
      deliveryFee: 0,
      earnedPoints: pointsEarned(total, true),
      now: new Date(now.getTime() - daysAgo * 24 * 60 * 60_000),
    });
    // isFinished holds only for the last step of the order type. With it set here, moveOrdersOn
    // passes over these orders and sends no update about them.
    return [{ ...order, status: progressOf(orderType).at(-1) ?? order.status }];
  });
}
