import { useFeature } from "../flags/useFeature";
import { useRootStore } from "../RootStoreContext";

/** Whether the quiz is offered: at the tables of some restaurants. */
export function useShouldEnableRecommendationEngine(): boolean {
  const { isDineIn, restaurantId } = useRootStore().OrderingContextStore;
  const whitelist = useFeature("recommendations-engine-restaurant-whitelist");
  return isDineIn && !!whitelist && !!restaurantId && !!whitelist.restaurants?.includes(restaurantId);
}
