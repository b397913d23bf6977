import { getRoot } from "mobx-state-tree";
import type { Product } from "../menu/Product";
import type { Offer } from "../offers/Offer";
import type { OrderItem } from "../order/OrderItem";
import { DEFAULT_SUB_CART_ID, getAllAsList, type SubCart } from "../order/SubCart";
import type { RootStore } from "../RootStore";
import type { CartFields } from "./CartFields";
import type { contents } from "./contents";

type GuestContact = Record<"givenName" | "surname" | "mobile" | "email", string>;

/** What screens tell about the cart's contents. */
export const summary = (self: CartFields & ReturnType<typeof contents>) => ({
  get isEmpty(): boolean {
    return self.orderItems.length === 0;
  },
  get formattedItemCount(): string {
    return self.itemCount === 1 ? "1 item" : `${self.itemCount} items`;
  },
  get productsInCart(): Product[] {
    return self.orderItems.flatMap(({ product }) => product ?? []);
  },
  /** In any of its sizes. */
  productQuantityInCart(productId: string): number {
    return self.orderItems
      .filter(({ product }) => product?.id === productId || product?.otherSizeIds.includes(productId))
      .reduce((count, { quantity }) => count + quantity, 0);
  },
  get hasReordered(): boolean {
    return self.orderItems.some(({ isReorderItem }) => isReorderItem);
  },

  /** What the guest may still have back. */
  get removedSubCartIds(): Pick<SubCart, "id" | "name">[] {
    return getAllAsList(self.removedSubCarts).map(({ id, name }) => ({ id, name }));
  },
  get anythingToUndo(): boolean {
    return self.removedSubCarts.size > 0;
  },
  /** All at once, and the guest may have it back. */
  get isCartRemoved(): boolean {
    const ownSubCart = self.subCarts.get(DEFAULT_SUB_CART_ID);
    return self.removedSubCarts.size > 0 && self.subCarts.size === 1 && ownSubCart?.orderItems.length === 0;
  },

  get offerId(): string | null {
    return self.offer?.id ?? null;
  },
  get allOffers(): Offer[] {
    return getRoot<RootStore>(self).OfferStore.allOffers;
  },
  /** The lines that the offer may apply to. */
  get eligibleOrderItems(): OrderItem[] {
    const plus = self.offer?.plus ?? [];
    if (plus.length === 0) return self.orderItems;
    return self.orderItems.filter(({ product }) => product?.plu && plus.includes(product.plu));
  },

  get guestCheckoutCustomerDetailsAsInitialValues(): GuestContact {
    const { givenName = "", surname = "", mobile = "", email = "" } = self.guestCheckoutCustomerDetails ?? {};
    return { givenName, surname, mobile, email };
  },
});
