/*
 * Checks orders and turns a cart into a placed order. validateOrder only reports, while
 * createOrder either files the cart with a group, when the host pays, or sells it through
 * sellOrder. A sale runs in a strict order: check the order, compare the gift and the total, take
 * the payment, and only then change the member, the offers and the group. Successful answers are
 * kept in world.placedCarts, which is how a repeated cart gets its first answer back without a
 * second payment.
 */
import type { Operations, RequestContext } from "../api";
import { memberOf } from "../memberOf";
import { refuse } from "../refuse";
import { trackingAddress } from "../trackingPage";
import { entriesEarned } from "../world/competition";
import { closeGroup, fileWithGroup } from "../world/groups";
import { type Bill, createBill } from "../world/orders/bill";
import { checkOrder, type Problem } from "../world/orders/checkOrder";
import { giftLine, reportGift } from "../world/orders/giftCampaigns";
import { createPlacedOrder } from "../world/orders/PlacedOrder";
import { takePayment } from "../world/orders/takePayment";
import { hasWholeDollarPoints, pointsEarned, roundPoints } from "../world/points";
import type { Schema } from "../world/schemaTypes";

type OrderInput = Schema<"OrderInput">;
type OrderAnswer = Schema<"CreateOrderResult">;

export const orders = {
  Query: {
    validateOrder(_source, { input }: { input: OrderInput }, { world, member, now }: RequestContext) {
      const { problems, lines } = checkOrder(input, { world, member, now: now() });
      // All problems go out together here, whereas sellOrder answers with just the first one's
      // message.
      if (problems.length > 0) throw refuseAll(problems);
      return { success: true, surpriseAndDelight: reportGift(input.orderType, lines) };
    },
  },

  Mutation: {
    /** Places one order for each cart. The real server may not, so the app mustn't rely on it. */
    createOrder(_source, { input }: { input: OrderInput }, context: RequestContext) {
      const { world } = context;
      const { id: memberId } = memberOf(context);
      if (!input.cartId) throw refuse("An order needs the id of its cart.", "BAD_REQUEST");
      // This comes before any check or payment, because a repeated order could otherwise fail on
      // an offer it has itself used up. The stored answer goes only to the member who placed the
      // cart.
      const placedCart = world.placedCarts.get(input.cartId);
      if (placedCart?.memberId === memberId) return placedCart.answer;
      if (placedCart) throw refuse("This cart belongs to somebody else.", "FORBIDDEN");

      const isPaidByHost = input.orderTotalSplitArray.some(({ paymentType }) => paymentType === "GROUP_HOST");
      const answer = isPaidByHost
        ? fileWithGroup(world.groups, input.cartId, input)
        : sellOrder(input, input.cartId, context);
      // Only a success is remembered. A declined card or an open payment step must leave the cart
      // free, so that the app can send it again with the same id.
      if (answer.success) world.placedCarts.set(input.cartId, { memberId, answer });
      return answer;
    },
  },

  CreateOrderResult: { deliveryTrackingUrl: trackingAddress },
} satisfies Operations;

function sellOrder(input: OrderInput, cartId: string, context: RequestContext): OrderAnswer {
  const { world } = context;
  const member = memberOf(context);
  const now = context.now();
  const { problems, restaurant, lines, offer } = checkOrder(input, { world, member, now });
  const [problem] = problems;
  if (problem || !restaurant) return { success: false, message: problem?.message };
  const gifts = reportGift(input.orderType, lines)?.eligibleGiftPlus;
  if (input.selectedGiftPlu && !gifts?.includes(input.selectedGiftPlu)) {
    return { success: false, message: "Your order no longer earns the free gift. Please check it again." };
  }
  const bill = createBill({ restaurant, input, lines, offer, now });
  // Both totals are in cents and must match exactly. The guest is thus never charged a sum that
  // the app didn't show.
  if (bill.total !== input.orderTotal) {
    return { success: false, message: "Prices have changed. Please check your order again." };
  }
  const paidWithPoints = input.orderTotalSplitArray.find(({ paymentType }) => paymentType === "LOYALTY");
  if (paidWithPoints && barsPoints(input, bill)) {
    return { success: false, message: "Points can't be used on this order." };
  }

  const acceptedBrands = restaurant.cardBrands;
  // Payment follows the last check that can refuse the order, since from here on money or points
  // may be gone. Nothing below may turn the order down.
  const payment = takePayment({ input, cartId, total: bill.total, acceptedBrands, member, world, now });
  if (payment.outcome === "refused") return { success: false, message: payment.message };
  if (payment.outcome === "action") {
    return { success: false, action: payment.action, paymentData: payment.action.paymentData };
  }

  // Points are earned on neither the delivery fee nor the part paid with points: 22.90 with 10.00
  // in points counts as 12.90. An order of 30.15 with a fee of 4.95, paid wholly in points, would
  // come to -4.95, which is why the sum is held at zero below.
  const earningCents = bill.total - bill.deliveryFee - (paidWithPoints?.orderTotal ?? 0);
  const order = createPlacedOrder({
    ...{ input, restaurant, now },
    lines: [...lines, ...giftLine(world.findMenu(restaurant, input.orderType), input.selectedGiftPlu)],
    total: bill.total,
    deliveryFee: bill.deliveryFee,
    earnedPoints: pointsEarned(Math.max(0, earningCents), hasWholeDollarPoints(world.flags)),
  });
  member.orders.unshift(order);
  member.balances.points = roundPoints(member.balances.points + order.earnedPoints);
  member.competitionEntries += entriesEarned(lines);
  if (offer) member.usedOffers.push(offer.hash);
  closeGroup(world.groups, input.groupOrderDetails?.id, context.groupSessionId);
  // createOrder records the cart after this returns, so the size doesn't count it yet: with no
  // carts placed, the first reference at restaurant 274 is 274-1000.
  return {
    success: true,
    orderId: order.id,
    orderReference: `${restaurant.id}-${1_000 + world.placedCarts.size}`,
    pickupTime: order.pickupTime,
    estimatedDeliveryTime: order.estimatedDeliveryTime,
    deliveryTrackingUrl: order.deliveryTrackingUrl,
    deliveryFee: order.deliveryFee,
    orderTotalSplitArray: order.orderTotalSplitArray,
    isPaidInFull: true,
  };
}

/** Points pay no order that an offer or free delivery makes cheaper, and none on a public holiday. */
function barsPoints({ offers, orderType }: OrderInput, { surcharges, deliveryFee }: Bill): boolean {
  // A fee of zero means free delivery only for a delivery, so the order type has to be asked as
  // well.
  return offers.length > 0 || surcharges.length > 0 || (orderType === "DELIVERY" && deliveryFee === 0);
}

function refuseAll(problems: Problem[]) {
  // The message stays outside and the rest of a problem, such as its code, goes into extensions,
  // which gives each entry the shape of a GraphQL error.
  const errors = problems.map(({ message, ...extensions }) => ({ message, extensions }));
  return refuse("The kitchen can't take this order yet.", "ORDER_REFUSED", { errors });
}
