import { applySnapshot, flow, getEnv, getRoot, getSnapshot, isAlive } from "mobx-state-tree";
import type { Daypart } from "@/time/daypart";
import { RETURN_TO_MENU } from "../alerts/AlertsStore";
import type { StoreEnvironment } from "../environment";
import type { OrderItem } from "../lines/OrderItem";
import type { OrderItemSnapshot } from "../lines/OrderItemFields";
import { optionsOf } from "../lines/OrderOption";
import { DEFAULT_SUB_CART_ID } from "../lines/SubCart";
import type { Menu } from "../menu/Menu";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import { waitBriefly } from "../withinTimeLimit";
import type { CartViews } from "./CartViews";
import { daypartNotice } from "./daypartNotice";
import type { orderDetails } from "./orderDetails";

type Self = CartViews & ReturnType<typeof orderDetails>;

/** Keeps the lines fitting the menu, which changes with the restaurant, the order type and the time. */
export const synchronisation = (self: Self) => {
  const getStores = (): RootStore => getRoot<RootStore>(self);

  /** The products of the lines that the menu only names, or holds without their choices. */
  function findUnloaded(menu: Menu): string[] {
    const productIds = self.orderItems.flatMap(({ product }) => (product ? idOn(menu, product) : []));
    return [...new Set(productIds)].filter(
      (id) => menu.hasProduct(id) && !menu.getProductById(id)?.isDetailedProduct,
    );
  }

  async function loadProducts(menu: Menu, productIds: readonly string[]): Promise<void> {
    try {
      await menu.loadProducts(productIds);
    } catch (error) {
      const { orderType, restaurantId } = menu;
      const details = { error, orderType, productIds, restaurantId };
      getEnv<StoreEnvironment>(self).logger.error("Failed to get detailed product data", details);
    }
  }

  /** A line that keeps its id stays the same line. */
  function updateOrderItems(orderItems: readonly OrderItemSnapshot[], subCartId: string): void {
    const subCart = self.subCarts.get(subCartId);
    if (subCart) applySnapshot(subCart.orderItems, [...orderItems]);
  }

  /** Rebuilds every line on the menu's products, and drops what can't be ordered any more. */
  function fitLines(menu: Menu): void {
    const { logger } = getEnv<StoreEnvironment>(self);
    const { isHost } = getStores().GroupOrderStore;
    const notOffered: string[] = [];
    const expired: string[] = [];
    let endedDaypart: Daypart | undefined;

    /** `owner` follows the name of a dish that a group's host has to talk about with a guest. */
    function fit(orderItem: OrderItem, owner: string): OrderItemSnapshot[] {
      const { product } = orderItem;
      const counterpart = product && menu.getProductById(idOn(menu, product));
      const lostPicks = counterpart ? orderItem.picksLostOn(counterpart) : [];
      // Everybody else can pick another option. A group's host can't change a dish.
      const soldOut = isHost ? orderItem.options.filter(({ isAvailable }) => !isAvailable) : [];
      if (!counterpart?.isAvailable || !counterpart.isSold || lostPicks.length + soldOut.length > 0) {
        logger.warn("Failed to find corresponding product for", product?.name ?? getSnapshot(orderItem));
        // The product may well be on the menu: the guest has to know what they can't have with it.
        const picks = [...optionsOf(lostPicks), ...soldOut].map((option) => option.name);
        const reason = picks.length > 0 ? `: ${picks.join(", ")}` : "";
        notOffered.push(`${product?.name ?? "Unknown Product"}${reason}${owner}`);
        return [];
      }
      const { daypart, name: categoryName } = menu.findCategory(counterpart) ?? {};
      if (daypart && !getStores().MenuStore.isOpen({ daypart })) {
        const { name: productName } = counterpart;
        logger.info("Product removed due to expired daypart", { productName, categoryName, daypart });
        expired.push(`${productName}${owner}`);
        endedDaypart ??= daypart;
        return [];
      }
      return orderItem.migrateTo(counterpart);
    }

    for (const { id, name, orderItems } of self.subCarts.values()) {
      const owner = id === DEFAULT_SUB_CART_ID ? "" : ` (${name || "a guest"})`;
      const fitted = orderItems.flatMap((orderItem) => fit(orderItem, owner));
      updateOrderItems(fitted, id);
    }
    notOffered.push(...self.dropBagExtrasMissingOn(menu));
    const { AlertsStore } = getStores();
    if (notOffered.length > 0) {
      AlertsStore.add({
        title: "Your order has been updated",
        dismissText: RETURN_TO_MENU,
        body: `Some items were removed from your cart because they’re not available for ${self.formattedOrderType} from your selected restaurant:`,
        names: notOffered,
      });
    }
    if (endedDaypart) AlertsStore.add(daypartNotice(endedDaypart, expired));
  }

  /**
   * Tells whether all lines are still sold, and served at this hour. Where some aren't, they are taken out, with a notice:
   * a daypart ends, and the chain stops selling alcohol, unseen between two looks at the menu.
   */
  function dropOffSale(): boolean {
    const { orderMenu } = self;
    const { MenuStore } = getStores();
    const hasEnded = self.orderItems.some(({ product }) => {
      const category = product && orderMenu?.findCategory(product);
      return !!category && !(MenuStore.isSold(category) && MenuStore.isOpen(category));
    });
    if (orderMenu && hasEnded) fitLines(orderMenu);
    return !hasEnded;
  }

  /** The cart stays out of sync until the lines fit the menu, so not even emptying it may end this. */
  const syncWithMenu = flow(function* (menu: Menu | undefined): Generator<Promise<void>, void> {
    if (!menu) return;
    const requested = new Set<string>();
    const findMissing = () => findUnloaded(menu).filter((id) => !requested.has(id));
    // While it waits, the guest may add lines with yet other products.
    for (let missing = findMissing(); missing.length > 0; missing = findMissing()) {
      for (const id of missing) requested.add(id);
      yield loadProducts(menu, missing);
      if (!isAlive(self)) return;
    }
    // The menu that the order asks for by now may sell what this one lacks, and may still be on its way.
    if (menu !== self.orderMenu) return;
    fitLines(menu);
    self.menuVersion = menu.version;
  });

  /**
   * For an order that was refused: what is in it may have sold out since the menu came. Tells whether the newest menu has
   * taken anything out, which the guest reads.
   */
  async function dropSoldOut(): Promise<boolean> {
    const { lineIds } = self;
    await waitBriefly(getStores().MenuStore.refreshMenu());
    return self.hasLostAnyOf(lineIds);
  }

  return { dropOffSale, dropSoldOut, syncWithMenu, updateOrderItems };
};

/** Products of different menus correspond by PLU. */
function idOn(menu: Menu, { plu }: Product): string {
  return `${menu.id}-${plu}`;
}
