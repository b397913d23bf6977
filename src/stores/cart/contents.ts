import { getRoot } from "mobx-state-tree";
import { ORDER_TYPES_LABELS } from "@/constants";
import type { OrderItem } from "../order/OrderItem";
import { getFilledAsList, getIds, getOrderItems, type SubCart } from "../order/SubCart";
import type { RootStore } from "../RootStore";
import type { CartFields } from "./CartFields";

/** What is in the cart. */
export const contents = (self: CartFields) => ({
  /** The lines of all sub-carts. */
  get orderItems(): OrderItem[] {
    return getOrderItems(self.subCarts);
  },
  get subCartIds(): string[] {
    return getIds(self.subCarts);
  },
  /** Those that hold any line. */
  get subCartsAsArray(): SubCart[] {
    return getFilledAsList(self.subCarts);
  },
  get knownSubCartIds(): string[] {
    return [...self.knownSubcartIdMap.keys()];
  },
  /** Of all lines, with their quantities. */
  get itemCount(): number {
    return getOrderItems(self.subCarts).reduce((count, { quantity }) => count + quantity, 0);
  },
  /** For texts: "not available for delivery". */
  get formattedOrderType(): string {
    const { orderType } = getRoot<RootStore>(self).OrderingContextStore;
    return (orderType && ORDER_TYPES_LABELS[orderType]?.toLowerCase()) ?? "the current order type";
  },
  /** The lines fit the menu that the order asks for, as it is now. Another one may still be shown in its place. */
  get isInSyncWithMenu(): boolean {
    const { MenuStore } = getRoot<RootStore>(self);
    return self.menuVersion === MenuStore.getMenu(MenuStore.preferences)?.version;
  },
});
