/*
 * Adds up the totals of the given lines, starting from empty prices, which is also the result
 * without lines.
 */
import type { OrderItem } from "../lines/OrderItem";
import { Prices } from "../menu/Prices";

/** What the lines cost together. */
export function calculateSubtotalPrices({
  orderItems,
}: {
  orderItems: readonly Pick<OrderItem, "totals">[];
}): Prices {
  return orderItems.reduce((sum, { totals }) => sum.plus(totals), new Prices());
}
