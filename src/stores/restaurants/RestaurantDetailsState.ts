import { types } from "mobx-state-tree";
import type { Restaurant } from "./Restaurant";
import { restaurantReference } from "./restaurantReference";

/** The restaurant on the details screen. */
export const RestaurantDetailsState = types
  .model("RestaurantDetailsState", { restaurant: types.maybe(restaurantReference) })
  .actions((self) => ({
    updateRestaurant(restaurant: Restaurant) {
      self.restaurant = restaurant;
    },
  }));
