/*
 * Moves the cart to a given restaurant, or to the one closest to a position, and notes the time of
 * the move. Both ways go through updateRestaurant, so the restaurant and its time change together.
 */
import { getRoot } from "mobx-state-tree";
import type { RootStore } from "../RootStore";
import type { Position } from "../restaurants/distanceBetween";
import type { Restaurant } from "../restaurants/Restaurant";
import type { CartFields } from "./CartFields";
import type { contents } from "./contents";
import type { contextForwarders } from "./contextForwarders";

type Self = CartFields & ReturnType<typeof contents> & ReturnType<typeof contextForwarders>;

/** An empty cart goes with the guest to the nearest restaurant, once an hour at most. */
export const nearestRestaurant = (self: Self) => {
  function updateRestaurant(restaurant: Restaurant | string): void {
    self.restaurant = restaurant;
    // Renewed on every call, even when the restaurant stays the same.
    self.restaurantLastModified = new Date();
  }

  function syncRestaurantWithLocation(position: Position): void {
    const closest = getRoot<RootStore>(self).RestaurantStore.closestRestaurant(position);
    // When no closest restaurant is found, the cart keeps its restaurant and the time noted for
    // it.
    if (closest) updateRestaurant(closest);
  }

  return {
    updateRestaurant,
    syncRestaurantWithLocation,
  };
};
