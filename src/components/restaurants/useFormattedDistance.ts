import { useMemo } from "react";
import type { Position } from "@/stores/restaurants/distanceBetween";
import type { Restaurant } from "@/stores/restaurants/Restaurant";

/** "1.2km", measured once for each origin; nothing without one. */
export function useFormattedDistance(restaurant: Restaurant, origin?: Position): string | undefined {
  return useMemo(() => origin && restaurant.formattedDistanceToRestaurant(origin), [restaurant, origin]);
}
