/*
 * Shows members their orders and points, and lets them cancel a catering order or take over one
 * they placed as a guest. The lists are worked out from the member's orders at each query, by the
 * current time, so nothing has to move an order from active to past. Points have no ledger of
 * their own here: transactions derives the entries from orders, refunds and claimed receipts. The
 * two mutations change the member's list of orders, and with it all of these answers.
 */
import type { Operations, RequestContext } from "../api";
import { memberOf } from "../memberOf";
import { trackingAddress } from "../trackingPage";
import type { PlacedOrder } from "../world/orders/PlacedOrder";
import { isActive, isFinished } from "../world/orders/progress";
import { payBack, worthOf } from "../world/orders/refund";
import { isCatering } from "../world/orderTypes";
import { hasWholeDollarPoints, pointsToPay } from "../world/points";
import { restaurantAt } from "../world/restaurants/Restaurant";
import type { Schema } from "../world/schemaTypes";

/** The kitchen buys for a party the day before. */
const CATERING_LEAD_TIME = 24 * 60 * 60_000;

export const history = {
  Query: {
    activeOrders(_source, _args, context: RequestContext) {
      return listedOrders(context).filter((order) => isActive(order, context.now()));
    },

    orders(_source, _args, context: RequestContext) {
      // The exact opposite of activeOrders, so that a listed order is in one of the two lists and
      // not in both.
      return listedOrders(context).filter((order) => !isActive(order, context.now()));
    },

    cateringOrders(_source, _args, context: RequestContext) {
      // This reads the member's orders directly: callers who aren't signed in are refused, and new
      // orders appear without the delay of listedOrders.
      return memberOf(context).orders.filter(({ orderType }) => isCatering(orderType));
    },

    transactions(_source, _args, context: RequestContext) {
      const wholeDollarPoints = hasWholeDollarPoints(context.world.flags);
      const { claimedReceipts, orders } = memberOf(context);
      // An order can give two entries, its purchase and its refund, each with its own date. The
      // spreads build a new array, so sorting it, newest first, leaves the member's own lists as
      // they are.
      return [
        ...claimedReceipts,
        ...orders.map((order) => describePoints(order, wholeDollarPoints)),
        ...orders.flatMap(describeRefundedPoints),
      ].sort((a, b) => b.date.localeCompare(a.date));
    },
  },

  Mutation: {
    cancelCateringOrder(
      _source,
      { input }: { input: Schema<"CancelCateringOrderInput"> },
      context: RequestContext,
    ) {
      const { world, now } = context;
      const member = memberOf(context);
      const order = member.orders.find(
        ({ id, orderType }) => id === input.orderUuid && isCatering(orderType),
      );
      if (!order) return { success: false, message: "We can't find this order." };
      // The pickup time counts first, then the estimated delivery; an order with neither falls
      // back on the date it was placed.
      const readyAt = Date.parse(order.pickupTime ?? order.estimatedDeliveryTime ?? order.date);
      // With 23 hours to go the order stays; with exactly 24 it can still be cancelled.
      if (readyAt - now().getTime() < CATERING_LEAD_TIME) {
        return { success: false, message: "It's too late to cancel this order." };
      }
      // An order that was refunded before is not paid back a second time.
      if (!order.refund) payBack(order, worthOf(order) ?? 0, member, world, now());
      // The order leaves the list altogether, so its entries in transactions go with it.
      member.orders = member.orders.filter((other) => other !== order);
      return { success: true };
    },

    linkGuestCateringOrderToAccount(
      _source,
      { input }: { input: Schema<"LinkGuestCateringOrderToAccountInput"> },
      context: RequestContext,
    ) {
      const { guestOrders } = context.world;
      const member = memberOf(context);
      const order = guestOrders.get(input.guestOrderToken);
      // Token and order id must belong together. An unknown token finds no order and ends here as
      // well.
      if (order?.id !== input.orderUuid) return { success: false, message: "This order isn't yours." };
      // The order changes hands once: after this the token finds nothing.
      guestOrders.delete(input.guestOrderToken);
      // Its date may lie before that of other orders, so the list is sorted again, newest first.
      member.orders = [order, ...member.orders].sort((a, b) => b.date.localeCompare(a.date));
      return { success: true };
    },
  },

  ActiveOrder: { restaurant: restaurantOf, deliveryTrackingUrl: trackingAddress },
  PastOrder: { restaurant: restaurantOf, deliveryTrackingUrl: trackingAddress },
} satisfies Operations;

function listedOrders({ member, now, world }: RequestContext): PlacedOrder[] {
  // Orders show up with a delay. If listsOrdersAfterMs is 5000, an order from 12:00:00 is listed
  // from 12:00:05 on.
  const youngest = now().getTime() - world.listsOrdersAfterMs;
  // Callers who aren't signed in get an empty list here, not a refusal.
  return member?.orders.filter(({ date }) => Date.parse(date) <= youngest) ?? [];
}

function restaurantOf({ restaurantId }: PlacedOrder, _args: unknown, { world, now }: RequestContext) {
  // The order holds only the restaurant's id, so the restaurant is shown as it is now, not as it
  // was at the time of the order.
  const restaurant = world.restaurants.find(({ id }) => id === restaurantId);
  return restaurant && restaurantAt(restaurant, now());
}

/** What an order did to the member's points. */
function describePoints(order: PlacedOrder, wholeDollarPoints: boolean): Schema<"Transaction"> {
  const redeemed = order.orderTotalSplitArray?.find(({ paymentType }) => paymentType === "LOYALTY");
  // The parts of a split payment are in cents, unlike the order's own total and item prices, which
  // are multiplied by 100 below.
  const redeemedCents = redeemed?.orderTotal ?? 0;
  const pointsSpent = pointsToPay(redeemedCents, wholeDollarPoints);
  // Earned points win over spent ones: an order that earned 120 shows 120, while one that earned
  // none and used 500 shows -500. A redemption also becomes an item with a negative price.
  return {
    id: order.id,
    date: order.date,
    description: "Purchase",
    restaurantId: order.restaurantId,
    price: Math.round((order.orderTotal ?? 0) * 100),
    // What it used besides stands among its items.
    points: order.earnedPoints || -pointsSpent,
    isPending: !isFinished(order),
    transactionItems: [
      ...order.orderItems.map(({ productId, productName, quantity, price }) => ({
        productId,
        productName,
        quantity,
        price: Math.round(price * 100),
        points: 0,
      })),
      ...(redeemedCents > 0
        ? [{ productName: "Loyalty redemption", quantity: 1, price: -redeemedCents, points: -pointsSpent }]
        : []),
    ],
  };
}

function describeRefundedPoints({ id, refund, restaurantId }: PlacedOrder): Schema<"Transaction">[] {
  // The empty list adds nothing to the flatMap in transactions. This covers orders without a
  // refund and those paid back without points, such as by gift card.
  if (!refund?.points) return [];
  const { date, points } = refund;
  // The suffix keeps the id apart from that of the purchase.
  return [
    { id: `${id}-refund`, date, description: "Refund", restaurantId, points, price: 0, transactionItems: [] },
  ];
}
