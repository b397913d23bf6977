import { getRoot } from "mobx-state-tree";
import { ORDER_TYPES_LABELS } from "@/constants";
import { type AnalyticsProduct, formatSubCartsForProducts } from "../lines/formatOrderItemForProduct";
import type { OrderItem } from "../lines/OrderItem";
import { DEFAULT_SUB_CART_ID, getAllAsList, type SubCart } from "../lines/SubCart";
import { type Product, pluOf } from "../menu/Product";
import type { RootStore } from "../RootStore";
import type { PricedCart } from "./PricedCart";

/** What screens tell about the cart's contents. */
export const summary = (self: PricedCart) => ({
  get isEmpty(): boolean {
    return self.orderItems.length === 0;
  },
  get formattedItemCount(): string {
    return self.itemCount === 1 ? "1 item" : `${self.itemCount} items`;
  },
  get productsInCart(): Product[] {
    return self.orderItems.flatMap(({ product }) => product ?? []);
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
  /** How analytics events describe what is ordered. */
  get analyticsProducts(): AnalyticsProduct[] {
    const { GroupOrderStore, OrderingContextStore } = getRoot<RootStore>(self);
    const { orderType } = OrderingContextStore;
    return formatSubCartsForProducts(self.subCarts, { group: GroupOrderStore.group, orderType });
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
    return this.anythingToUndo && self.subCarts.size === 1 && ownSubCart?.orderItems.length === 0;
  },

  get offerId(): string | null {
    return self.offer?.id ?? null;
  },
  /** The lines that the offer is for: all, unless it names products. */
  get eligibleOrderItems(): OrderItem[] {
    const plus = self.offer?.plus ?? [];
    return self.orderItems.filter(({ product }) => plus.length === 0 || plus.includes(product?.plu ?? ""));
  },

  /** What the order earns, without what is sold out. */
  get offeredGiftPlus(): string[] {
    const menu = self.orderMenu;
    return self.surpriseAndDelightEligibleGiftPlus.filter(
      (plu) => menu?.getProductById(`${menu.id}-${plu}`)?.isAvailable !== false,
    );
  },

  /** For the middle of a sentence. */
  get formattedOrderType(): string {
    const { orderType } = getRoot<RootStore>(self).OrderingContextStore;
    return (orderType && ORDER_TYPES_LABELS[orderType]?.toLowerCase()) ?? "the current order type";
  },
  get guestCheckoutCustomerDetailsAsInitialValues(): Record<
    "givenName" | "surname" | "mobile" | "email",
    string
  > {
    const { givenName = "", surname = "", mobile = "", email = "" } = self.guestCheckoutCustomerDetails ?? {};
    return { givenName, surname, mobile, email };
  },
});
