import { applySnapshot, getEnv, getRoot, getSnapshot, type SnapshotIn } from "mobx-state-tree";
import { ANALYTICS_EVENTS } from "@/constants";
import { RETURN_TO_MENU } from "../alerts/AlertsStore";
import type { StoreEnvironment } from "../environment";
import { formatOrderItemForProduct } from "../lines/formatOrderItemForProduct";
import { OrderItem } from "../lines/OrderItem";
import type { OrderItemSnapshot } from "../lines/OrderItemFields";
import type { OrderOption } from "../lines/OrderOption";
import { DEFAULT_SUB_CART, DEFAULT_SUB_CART_ID } from "../lines/SubCart";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import type { CartViews } from "./CartViews";
import { daypartNotice } from "./daypartNotice";
import type { purchaseFunnel } from "./purchaseFunnel";

type Identified = Pick<OrderItem, "id">;

type Self = CartViews & ReturnType<typeof purchaseFunnel>["actions"];

/** How lines come into the cart, change and leave it. One that the cart doesn't hold is ignored. */
export const lines = (self: Self) => {
  const findHeld = ({ id }: Identified) => self.orderItems.find((orderItem) => orderItem.id === id);

  /** As the menu has it now, though it was handed over before it sold out. */
  function findProduct({ product }: OrderItemSnapshot): Product | undefined {
    const id = typeof product === "string" ? product : product?.id;
    return id === undefined ? undefined : getRoot<RootStore>(self).MenuStore.getLoadedProduct(id);
  }

  /** The names of the product and the picks that can't be ordered. */
  function findUnavailable(orderItem: OrderItemSnapshot): string[] {
    const { MenuStore } = getRoot<RootStore>(self);
    const ordered = findProduct(orderItem);
    const picks = Object.values(orderItem.choices ?? {}).flatMap((picksOfChoice) => picksOfChoice ?? []);
    const options = picks
      .filter(({ quantity }) => quantity !== 0)
      .map(({ option }) =>
        typeof option === "string"
          ? (ordered?.getOptionById(option) ?? MenuStore.getLoadedOption(option))
          : option,
      );
    const unavailable = [ordered, ...options].filter((part) => !part?.isAvailable);
    // Whoever hands over a product knows its name also when the menu lacks it by now.
    const { product } = orderItem;
    const lastName = typeof product === "string" ? undefined : product?.name;
    return unavailable.map((part) => part?.name ?? lastName ?? "Unknown Product");
  }

  function refuse(orderItem: OrderItemSnapshot, unavailable: readonly string[]): void {
    getRoot<RootStore>(self).AlertsStore.add({
      title: "Sold Out",
      dismissText: RETURN_TO_MENU,
      body: "Some items haven't been to added to your cart because they are sold out from your selected restaurant:",
      names: unavailable,
    });
    const { choices, notes, product, quantity } = orderItem;
    const productId = typeof product === "string" ? product : product?.id;
    getEnv<StoreEnvironment>(self).logger.info("addOrderItem called for an unavailable product or choice", {
      body: JSON.stringify({ product: productId, quantity, choices, notes }),
    });
  }

  function report(change: "ADDED" | "REMOVED", orderItem: OrderItem): void {
    const { analytics } = getEnv<StoreEnvironment>(self);
    const { GroupOrderStore, OrderingContextStore, RecommendationEngineStore } = getRoot<RootStore>(self);
    const product = formatOrderItemForProduct(orderItem, {
      group: GroupOrderStore.group,
      orderType: OrderingContextStore.orderType,
      subCart: self.findSubCartForOrderItem(orderItem),
    });
    analytics.track(ANALYTICS_EVENTS[`PRODUCT_${change}`], product);
    if (!RecommendationEngineStore.addedRecommendationsToCart) return;
    analytics.track(ANALYTICS_EVENTS[`RECOMMENDED_CART_ADJUSTED_${change}`], {
      product,
      cartId: self.cartId,
    });
  }

  /** Equal lines stay apart. What is sold out, or outside its daypart, is refused with an alert. */
  function addOrderItem(orderItem: OrderItemSnapshot): void {
    const unavailable = findUnavailable(orderItem);
    if (unavailable.length > 0) {
      refuse(orderItem, unavailable);
      return;
    }
    const stores = getRoot<RootStore>(self);
    const product = findProduct(orderItem);
    if (product && !product.isSold) {
      stores.AlertsStore.add({
        title: "Not available",
        body: `${product.name} isn’t available for ${self.formattedOrderType} from your selected restaurant, so it hasn’t been added to your order.`,
      });
      return;
    }
    if (product?.daypart && !stores.MenuStore.isOpen(product)) {
      stores.AlertsStore.add(daypartNotice(product.daypart, [product.name]));
      return;
    }
    // An id given along is that of a line being customised, which may be added again.
    const added = OrderItem.create({ ...orderItem, id: undefined });
    const ownSubCart = self.subCarts.get(DEFAULT_SUB_CART_ID) ?? self.subCarts.put(DEFAULT_SUB_CART);
    ownSubCart.orderItems.push(added);
    report("ADDED", added);
    self.setFunnelTimestamp("add_to_cart");
  }

  return {
    addOrderItem,
    addOrderItems(orderItems: readonly OrderItemSnapshot[]): void {
      orderItems.forEach(addOrderItem);
    },

    removeOrderItem(orderItem: Identified): void {
      const held = findHeld(orderItem);
      if (!held) return;
      report("REMOVED", held);
      self.findSubCartForOrderItem(held)?.orderItems.remove(held);
      const { RecommendationEngineStore } = getRoot<RootStore>(self);
      if (self.orderItems.length === 0 && RecommendationEngineStore.addedRecommendationsToCart) {
        RecommendationEngineStore.setProp("addedRecommendationsToCart", false);
      }
    },

    incrementOrderItem(orderItem: Identified): void {
      const held = findHeld(orderItem);
      if (held) held.quantity += 1;
    },
    /** The last one goes with `removeOrderItem`. */
    decrementOrderItem(orderItem: Identified): void {
      const held = findHeld(orderItem);
      if (held && held.quantity > 1) held.quantity -= 1;
    },

    /** Leaves one unit in the line. The others follow it as a line of their own. */
    separateOneUnit(orderItem: Identified): void {
      const held = findHeld(orderItem);
      const orderItems = held && self.findSubCartForOrderItem(held)?.orderItems;
      if (!orderItems || held.quantity === 1) return;
      const others = { ...getSnapshot(held), id: undefined, quantity: held.quantity - 1 };
      orderItems.splice(orderItems.indexOf(held) + 1, 0, OrderItem.create(others));
      held.quantity = 1;
    },

    /** Saves a line that the guest has edited. It keeps its id and its place. */
    spliceOrderItemById(id: string, edited: OrderItemSnapshot): void {
      const held = findHeld({ id });
      if (held) applySnapshot(held, { ...edited, id });
    },
    updateChoice(
      orderItem: Identified,
      choiceName: string,
      picks: readonly (OrderOption | SnapshotIn<typeof OrderOption>)[],
    ): void {
      findHeld(orderItem)?.choices.set(choiceName, [...picks]);
    },
  };
};
