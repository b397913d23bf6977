import { getEnv, getRoot } from "mobx-state-tree";
import { ANALYTICS_EVENTS } from "@/constants";
import { dollarsFromCentsFormatter } from "@/formatters";
import { getElapsedTimeInMinutes, getElapsedTimeInSeconds } from "@/time/dateTime";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import type { CartViews } from "./CartViews";
import type { AgreedOrder } from "./checkout";

/** What analytics hears of a placed order beside "Order Completed", which the confirmation reports. */
export function reportPurchase(cart: CartViews, { input, isGroupHost, isGroupInvitee }: AgreedOrder): void {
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
  return (
    start && {
      timeToPurchaseTotalInMinutes: getElapsedTimeInMinutes(start.getTime()),
      timeToPurchaseTotalInSeconds: getElapsedTimeInSeconds(start.getTime()),
    }
  );
}
