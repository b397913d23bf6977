import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";

/** Whether the flag names the order's restaurant, as a text or as a number. The caller is an observer. */
export function useIsRestaurantListed(flag: "halal-alert" | "tab-ordering-restaurant-whitelist"): boolean {
  const { restaurantId } = useRootStore().OrderingContextStore;
  const value = useFeature(flag);
  return !!value && !!value.restaurantIds?.some((id) => String(id) === restaurantId);
}
