/*
 * Lists the restaurants as they are at the context's time, either in the world's order or with the
 * nearest first.
 */
import type { Operations, RequestContext } from "../api";
import { distanceBetween, type Position } from "../world/delivery";
import { restaurantAt } from "../world/restaurants/Restaurant";

export const restaurants = {
  Query: {
    restaurants(_source, _args, { world, now }: RequestContext) {
      return world.restaurants.map((restaurant) => restaurantAt(restaurant, now()));
    },

    nearbyRestaurants(_source, position: Position, { world, now }: RequestContext) {
      // toSorted works on a copy, so the world's own order stays the same for other requests.
      return world.restaurants
        .toSorted((a, b) => distanceBetween(a, position) - distanceBetween(b, position))
        .map((restaurant) => restaurantAt(restaurant, now()));
    },
  },
} satisfies Operations;
