import { useRootStore } from "../RootStoreContext";
import { useFeature } from "./useFeature";

/** Whether the flag names the order's restaurant, as a text or as a number. The caller is an observer. */
export function useIsRestaurantListed(flag: "halal-alert" | "tab-ordering-restaurant-whitelist"): boolean {
  const { restaurantId } = useRootStore().OrderingContextStore;
  const value = useFeature(flag);
  return !!value && !!value.restaurantIds?.some((id) => String(id) === restaurantId);
}
