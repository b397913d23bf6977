/*
 * Looks up the restaurant in the request's world and computes the surcharges on the order total at
 * the request's own time. An unknown restaurant gives an empty list, still with success.
 */
import type { Operations, RequestContext } from "../api";
import { surchargesOn } from "../world/orders/bill";
import type { Schema } from "../world/schemaTypes";

export const surcharges = {
  Query: {
    calculateSurcharges(
      _source,
      { input }: { input: Schema<"CalculateSurchargesInput"> },
      { world, now }: RequestContext,
    ) {
      const restaurant = world.restaurants.find(({ id }) => id === input.restaurantId);
      return {
        success: true,
        surcharges: restaurant ? surchargesOn(input.orderTotal, restaurant, now()) : [],
      };
    },
  },
} satisfies Operations;
