import { DEFAULT_SUB_CART_ID, getAllAsList, type SubCart } from "../lines/SubCart";
import { pluOf } from "../menu/Product";
import type { PricedCart } from "./PricedCart";

/** What screens tell about the cart's contents. */
export const summary = (self: PricedCart) => ({
  get isEmpty(): boolean {
    return self.orderItems.length === 0;
  },
  /** In any of its sizes. The menu that the guest sees may not be the one that the lines fit. */
  productQuantityInCart(productId: string): number {
    const plu = pluOf(productId);
    return self.orderItems
      .filter(
        ({ product }) => product && [product.id, ...product.otherSizeIds].some((id) => pluOf(id) === plu),
      )
      .reduce((count, { quantity }) => count + quantity, 0);
  },
  get hasReordered(): boolean {
    return self.orderItems.some(({ isReorderItem }) => isReorderItem);
  },

  /** What the guest may still have back. */
  get removedSubCartIds(): Pick<SubCart, "id" | "name">[] {
    return getAllAsList(self.removedSubCarts).map(({ id, name }) => ({ id, name }));
  },
  /** All at once, and the guest may have it back. */
  get isCartRemoved(): boolean {
    const ownSubCart = self.subCarts.get(DEFAULT_SUB_CART_ID);
    return self.removedSubCarts.size > 0 && self.subCarts.size === 1 && ownSubCart?.orderItems.length === 0;
  },

  get offerId(): string | null {
    return self.offer?.id ?? null;
  },
});
