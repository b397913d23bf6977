import { getRoot } from "mobx-state-tree";
import type { OrderItem } from "../lines/OrderItem";
import { getFilledAsList, getOrderItems, type SubCart } from "../lines/SubCart";
import type { Menu } from "../menu/Menu";
import type { RootStore } from "../RootStore";
import type { CartFields } from "./CartFields";

/** What is in the cart. */
export const contents = (self: CartFields) => {
  function getOrderMenu(): Menu | undefined {
    const { MenuStore, OrderingContextStore } = getRoot<RootStore>(self);
    const { orderType, restaurantId } = OrderingContextStore;
    return orderType && !restaurantId ? undefined : MenuStore.getMenu(MenuStore.preferences);
  }

  return {
    /** The lines of all sub-carts. */
    get orderItems(): OrderItem[] {
      return getOrderItems(self.subCarts);
    },
    get lineIds(): string[] {
      return getOrderItems(self.subCarts).map(({ id }) => id);
    },
    /** A line keeps its id for as long as it is in the cart. */
    hasLostAnyOf(lineIds: readonly string[]): boolean {
      return !lineIds.every((lineId) => getOrderItems(self.subCarts).some(({ id }) => id === lineId));
    },
    /** Those that hold any line. */
    get subCartsAsArray(): SubCart[] {
      return getFilledAsList(self.subCarts);
    },
    findSubCartForOrderItem({ id }: Pick<OrderItem, "id">): SubCart | undefined {
      return getFilledAsList(self.subCarts).find(({ orderItems }) =>
        orderItems.some((held) => held.id === id),
      );
    },
    get knownSubCartIds(): string[] {
      return [...self.knownSubcartIdMap.keys()];
    },
    /** Of all lines, with their quantities. */
    get itemCount(): number {
      return getOrderItems(self.subCarts).reduce((count, { quantity }) => count + quantity, 0);
    },

    /**
     * The menu that the lines have to fit. None while it is on its way, or while nobody knows which restaurant will
     * deliver: the guest sees another one then, but that mustn't take anything out of the cart.
     */
    get orderMenu(): Menu | undefined {
      return getOrderMenu();
    },
    /** The lines fit that menu as it is now. One that was chosen at another restaurant doesn't yet. */
    get isInSyncWithMenu(): boolean {
      const menu = getOrderMenu();
      const isOfMenu = ({ isOnMenu, product }: OrderItem) =>
        isOnMenu && (!menu || menu.productLoaded(product?.id ?? ""));
      return self.menuVersion === menu?.version && getOrderItems(self.subCarts).every(isOfMenu);
    },
  };
};
