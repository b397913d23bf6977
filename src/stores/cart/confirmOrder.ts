/*
 * Does what is left once the server has accepted an order: warns of changes that weren't sent,
 * fills the confirmation, reports to analytics and informs the group. It works mainly from the
 * order as it was sent, since the cart may have been changed or emptied in the meantime. Checkout
 * calls it before it sets the status to submitted, so the confirmation is filled by then. The
 * steps run in a fixed order, and one that throws is logged without stopping the others.
 */
import { compareStructural } from "mobx";
import { applySnapshot, getEnv, getRoot } from "mobx-state-tree";
import { ANALYTICS_EVENTS, ORDER_TIMES } from "@/constants";
import { dollarsFromCentsFormatter } from "@/formatters";
import { getElapsedTimeInMinutes, getElapsedTimeInSeconds } from "@/time/dateTime";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import type { AgreedOrder } from "./AgreedOrder";
import type { CartViews } from "./CartViews";
import type { OrderAnswer } from "./orderQueries";

const SENT_UNCHANGED = {
  title: "Your changes weren't added",
  body: "Your first try may have reached the group, so we sent your order again as it was then. Please tell your host what you'd like to change.",
};

type PlacedOrder = {
  order: AgreedOrder;
  answer: OrderAnswer;
  /** It was sent as on an earlier try, whatever the guest has changed since. */
  isRepeated: boolean;
};

/** What follows as soon as an order is placed. A failure here mustn't look as if it weren't. */
export function confirmOrder(cart: CartViews, { answer, isRepeated, order }: PlacedOrder): void {
  const { GroupOrderStore } = getRoot<RootStore>(cart);
  // Falsy for everyone but a group's host, which skips the last step.
  const groupId = order.isGroupHost && order.input.groupOrderDetails?.id;
  // The order matters: the second step puts the sent lines back into the cart, after which the
  // first would find no changes to tell of.
  const steps = [
    () => isRepeated && tellOfChanges(cart, order),
    () => holdConfirmation(cart, order, answer),
    () => reportPurchase(cart, order),
    () => order.isGroupHost && GroupOrderStore.noteOrder(),
    () => groupId && GroupOrderStore.tellOfLateCarts(groupId),
  ];
  for (const step of steps) {
    // The try is inside the loop so that a failed confirmation, say, doesn't keep the purchase
    // from being reported.
    try {
      step();
    } catch (error) {
      getEnv<StoreEnvironment>(cart).logger.error("Failed after the order was placed", { error });
    }
  }
}

function tellOfChanges(cart: CartViews, { input }: AgreedOrder): void {
  const isChanged = !compareStructural(input.orderItems, cart.orderItemsToOrderInput);
  // A cart with another id has been emptied since, so its lines say nothing about changes to this
  // order.
  if (isChanged && cart.cartId === input.cartId) getRoot<RootStore>(cart).AlertsStore.add(SENT_UNCHANGED);
}

/** What the answer leaves open is as it was sent. */
function holdConfirmation(
  cart: CartViews,
  { details, input, isGroupInvitee }: AgreedOrder,
  answer: OrderAnswer,
): void {
  // Until it is emptied, the cart holds what was ordered.
  if (cart.cartId === input.cartId) applySnapshot(cart.subCarts, details.subCarts);
  // For a group's invitee these three stay undefined, and below they override what the spread
  // answer holds.
  const { orderId, orderReference, orderTotalSplitArray: shares } = isGroupInvitee ? {} : answer;
  // One share without a total is enough to fall back to the split that was sent, as is an empty
  // list.
  const hasAmounts = shares?.length && shares.every(({ orderTotal }) => orderTotal != null);
  const isAsap = input.pickUpTime === ORDER_TIMES.ASAP;
  // Later keys win, so the details override the answer, and the keys below override both. A
  // delivery fee of 0 in the answer is kept, while an empty pickup time gives way to the one sent,
  // or to null for ASAP.
  getRoot<RootStore>(cart).OrderConfirmationState.update({
    ...answer,
    ...details,
    orderId,
    orderReference,
    deliveryFee: answer.deliveryFee ?? details.deliveryFee,
    orderTotalSplitArray: hasAmounts ? shares : input.orderTotalSplitArray,
    pickupTime: answer.pickupTime || (isAsap ? null : input.pickUpTime),
  });
}

/** What analytics hears of a placed order beside "Order Completed", which the confirmation reports. */
function reportPurchase(cart: CartViews, { input, isGroupHost, isGroupInvitee }: AgreedOrder): void {
  const { analytics } = getEnv<StoreEnvironment>(cart);
  const { GroupOrderStore, RecommendationEngineStore } = getRoot<RootStore>(cart);
  const { cartId, groupOrderDetails, orderItems, orderType, restaurantId } = input;
  const groupId = groupOrderDetails?.id;
  const dollars = dollarsFromCentsFormatter(input.orderTotal);
  if (isGroupInvitee) {
    analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_INVITEE_SUBMITTED, {
      cartId,
      groupId,
      value: dollars,
      itemCount: orderItems.length,
    });
  }
  if (isGroupHost) {
    analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_COMPLETED, {
      cartId,
      groupId,
      groupMemberCount: cart.subCartsAsArray.length,
      restaurantId,
      value: dollars,
      ...timeToPurchase(GroupOrderStore.requestTime),
    });
  }
  if (RecommendationEngineStore.addedRecommendationsToCart) {
    // Reset at once, so that the next order isn't reported for the same recommendations.
    RecommendationEngineStore.setProp("addedRecommendationsToCart", false);
    analytics.track(ANALYTICS_EVENTS.RECOMMENDED_CART_PURCHASED, {
      cartId,
      orderType,
      total: dollars,
      ...timeToPurchase(RecommendationEngineStore.requestTime),
    });
  }
  if (input.selectedGiftPlu) {
    analytics.track(ANALYTICS_EVENTS.SURPRISE_TRANSACTION_QUALIFYING, {
      campaignId: input.surpriseAndDelightCampaignId,
      criteriaType: cart.surpriseAndDelightCriteriaType,
      giftPluOrFreeDelivery: input.selectedGiftPlu,
      orderType,
    });
  }
}

function timeToPurchase(start: Date | undefined) {
  // Without a start this is undefined, and spreading that adds no keys to the event.
  return (
    start && {
      timeToPurchaseTotalInMinutes: getElapsedTimeInMinutes(start.getTime()),
      timeToPurchaseTotalInSeconds: getElapsedTimeInSeconds(start.getTime()),
    }
  );
}
