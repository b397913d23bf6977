/*
 * Handles trouble with an order: refunds and support tickets. checkRefund decides for both
 * validateOrderRefund and refundOrder, so the preview and the refund itself follow the same rules.
 * It returns either the order with the cents to pay back, or a refusal code as a string. A refund
 * goes out as a new gift card or through payBack, and is then recorded on the order.
 */
import { randomInt } from "node:crypto";
import type { Operations, RequestContext } from "../api";
import { memberOf } from "../memberOf";
import type { PlacedOrder } from "../world/orders/PlacedOrder";
import { payBack, type Refund, worthOf } from "../world/orders/refund";
import type { Schema } from "../world/schemaTypes";

type RefundInput = Schema<"RefundOrderInput">;
type Ticket = Schema<"CreateTicketInput">;

/** As long as the app lets an order be chosen. */
const REFUND_PERIOD = 8 * 24 * 60 * 60_000;

export const help = {
  Query: {
    validateOrderRefund(_source, { input }: { input: RefundInput }, context: RequestContext) {
      const check = checkRefund(input, context);
      return typeof check === "string" ? { success: false, refusalReasonCode: check } : { success: true };
    },
  },

  Mutation: {
    /** Pays back once, however often it is asked to. */
    refundOrder(_source, { input }: { input: RefundInput }, context: RequestContext) {
      // The check runs again here, as the app may not have asked validateOrderRefund, or the
      // answer may have changed since.
      const check = checkRefund(input, context);
      if (typeof check === "string") return { success: false, refusalReasonCode: check };
      const { cents, order } = check;
      const refund =
        input.refundType === "VOUCHER"
          ? sendGiftCard(cents, context)
          : payBack(order, cents, memberOf(context), context.world, context.now());
      // The refund on the order is what makes checkRefund answer ALREADY_REFUNDED next time.
      Object.assign(order, { isRefunded: true, refund });
      return { success: true, refundValue: refund.money / 100, refundValuePoints: refund.points };
    },

    createTicket(_source, { input }: { input: Ticket }, context: RequestContext) {
      // A ticket may come without an order. If it names one, it must be among the member's own,
      // and findOrder refuses callers who aren't signed in.
      if (input.orderId && !findOrder(input.orderId, context)) {
        return { success: false, errorMessage: "We can't find this order." };
      }
      context.world.tickets.push(input);
      return { success: true };
    },
  },
} satisfies Operations;

/** What there is to pay back, or the code of the reason why there is nothing. */
function checkRefund(
  { chosenOrderItemUuids, orderId, refundType }: RefundInput,
  context: RequestContext,
): { order: PlacedOrder; cents: number } | string {
  const order = findOrder(orderId, context);
  const cents = order && worthOf(order, chosenOrderItemUuids);
  // An order worth 0 cents counts as INVALID too, as there is nothing to pay back.
  if (!order || !cents || (refundType === "VOUCHER" && !order.isRefundableAsGiftCard)) return "INVALID";
  // This comes before the age, so an old order that was refunded still says so.
  if (order.refund) return "ALREADY_REFUNDED";
  const age = context.now().getTime() - Date.parse(order.date);
  // An order that is exactly eight days old is already too late.
  return age < REFUND_PERIOD ? { order, cents } : "OUTSIDE_REFUND_TIME_RANGE";
}

function findOrder(orderId: string, context: RequestContext): PlacedOrder | undefined {
  // Searching the caller's own orders only keeps the orders of other members out of reach.
  return memberOf(context).orders.find(({ id }) => id === orderId);
}

function sendGiftCard(cents: number, context: RequestContext): Refund {
  const { now, sendMessage, world } = context;
  // The number counts on from the cards there are: with 3 cards the next one is ARD2000003.
  const cardNumber = `ARD${2_000_000 + world.giftCards.length}`;
  // The upper bound is excluded, so the code runs from 1000 to 9999 and has four digits
  // throughout.
  const verificationCode = String(randomInt(1_000, 10_000));
  world.giftCards.push({ cardNumber, verificationCode, balance: cents });
  sendMessage({
    to: memberOf(context).email,
    text: `Sorry about your order! Gift card ${cardNumber} with the code ${verificationCode} is yours.`,
  });
  // The value went onto the card, so no points are returned.
  return { date: now().toISOString(), money: cents, points: 0 };
}
