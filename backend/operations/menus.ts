/*
 * Serves the menu of a restaurant and single products from it. Both queries go through findMenu,
 * so they agree on which menu applies. Pictures are resolved to addresses separately, for products
 * and options alike.
 */
import type { Operations, RequestContext } from "../api";
import { pictureAddress } from "../pictureAddress";
import { refuse } from "../refuse";
import type { Schema } from "../world/schemaTypes";

export const menus = {
  Query: {
    menu(_source, { input }: { input: Schema<"MenuInput"> }, { world }: RequestContext) {
      const menu = findMenu(world, input);
      // A client that sends the etag of the menu it holds is spared the whole menu as long as the
      // etag is the same.
      return menu?.etag === input.ifNoneMatch ? { notModified: true } : menu;
    },

    product(_source, { input }: { input: Schema<"ProductInput"> }, { world }: RequestContext) {
      // An unknown restaurant ends in the same NOT_FOUND as an unknown product.
      const product = findMenu(world, input)?.products.get(input.productId);
      if (!product) throw refuse("This product is not on the menu.", "NOT_FOUND");
      return product;
    },
  },

  Product: { image: pictureAddress },
  Option: { image: pictureAddress },
} satisfies Operations;

function findMenu(
  world: RequestContext["world"],
  input: { restaurantId: string; orderType?: Schema<"OrderType"> | null },
) {
  const restaurant = world.restaurants.find(({ id }) => id === input.restaurantId);
  // Without an order type the pick-up menu applies.
  return restaurant && world.findMenu(restaurant, input.orderType ?? "PICK_UP");
}
