import { MAY_BE_PLACED } from "@/stores/checkout/interruption";
import type { NewOrder } from "@/stores/history/newOrders";

/** For the section in which it will be listed. */
export function describeAwaitedOrder(order: NewOrder | undefined): string | undefined {
  if (order?.id) return "Your new order was placed. It may need a few more minutes to appear here.";
  return order && MAY_BE_PLACED;
}
