import { getRoot, getSnapshot } from "mobx-state-tree";
import type { OrderItem } from "../lines/OrderItem";
import type { RootStore } from "../RootStore";
import { fitToMenuOrTell, tellLostPicks } from "./fitToMenu";
import type { ProductDetailsFields } from "./ProductDetailsFields";

/** How the customised item comes into the cart, and out of it. */
export const saving = (self: ProductDetailsFields) => ({
  /**
   * Puts the item in the place of the line that is edited, or adds it. Call it only while the item is valid.
   * False if it was refused, which the guest has then been told.
   */
  saveToCart(): boolean {
    const { CartStore } = getRoot<RootStore>(self);
    const orderItem: OrderItem | undefined = self.orderItem;
    if (!orderItem || !fitToMenuOrTell(orderItem)) return false;
    if (self.isEditingCartItem) {
      CartStore.spliceOrderItemById(orderItem.id, getSnapshot(orderItem));
      return true;
    }
    const lineCount = CartStore.orderItems.length;
    CartStore.addOrderItems([getSnapshot(orderItem)]);
    if (CartStore.orderItems.length > lineCount) return true;
    // Of a meal that has sold out the dish is left: opened again, it has all picks, with side and drink apart. Before its
    // details have come, it has no place for any.
    const { product } = orderItem;
    const dish = product?.isAvailable ? undefined : product?.itemProduct;
    if (dish?.isDetailedProduct) tellLostPicks(orderItem, orderItem.migrateToProduct(dish));
    return false;
  },
  /** Removes the line that is edited, if one is. */
  removeFromCart(): void {
    if (self.id) getRoot<RootStore>(self).CartStore.removeOrderItem({ id: self.id });
  },
});
