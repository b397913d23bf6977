import { MAY_BE_PLACED } from "@/stores/checkout/interruption";
import type { NewOrder } from "@/stores/history/newOrders";

/** For the section in which it will be listed. One that nobody knows of may already be among the cards there. */
export function describeAwaitedOrder(order: NewOrder | undefined, hasCards: boolean): string | undefined {
  if (order?.id) return "Your new order was placed. It may need a few more minutes to appear here.";
  return order && !hasCards ? MAY_BE_PLACED : undefined;
}
