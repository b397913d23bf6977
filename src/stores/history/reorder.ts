import { runInAction } from "mobx";
import { ORDER_TYPES } from "@/constants";
import { RETURN_TO_MENU } from "../alerts/AlertsStore";
import { getOwnOrderItems } from "../lines/SubCart";
import type { RootStore } from "../RootStore";
import { isProductAvailable } from "./formatOrderItems";
import type { PastOrder } from "./PastOrder";

/** Puts what can be ordered here of a past order into the cart, and names the rest. What was in the cart stays there. */
export function reorder(order: PastOrder, stores: RootStore, { isCatering }: { isCatering: boolean }): void {
  const { CartStore } = stores;
  const before = getOwnOrderItems(CartStore.subCarts).map(
    ({ product, quantity }) => `${quantity} × ${product?.name ?? "Unknown Product"}`,
  );
  // At once, so that the cart doesn't tell first what another menu would have left of it.
  runInAction(() => (isCatering ? enterCatering(order, stores) : leaveCatering(stores)));
  const isCartKept = CartStore.orderItems.length > 0;
  if (!isCartKept) {
    tell("Some items were removed from your cart because catering is ordered apart:", before, stores);
  }
  if (!order.isAvailableAtCurrentRestaurant) return;
  tellUnavailable(order, stores);

  const lines = order.formattedForCart;
  const incomplete: string[] = [];
  const open: string[] = [];
  for (const [index, { product, productChoices }] of order.itemsToReorder.entries()) {
    const line = lines[index];
    if (!line?.quantity || !isProductAvailable(product)) continue;
    const known = CartStore.orderItems;
    CartStore.addOrderItems([{ ...line, isReorderItem: true }]);
    const added = CartStore.orderItems.find((orderItem) => !known.includes(orderItem));
    if (!added) continue;
    const dropped = productChoices.filter(({ id }) => !id).map(({ name }) => name);
    if (dropped.length > 0) incomplete.push(`${product.name}: ${dropped.join(", ")}`);
    // The history may tell no picks at all, and a dish without a basting or a side is nobody's order.
    const missing = productChoices.length === 0 ? added.missingRequiredChoices : [];
    if (missing.length > 0) open.push(`${product.name}: ${missing.join(", ")}`);
  }
  tell(
    "Please check: your selected restaurant doesn’t offer all that you chose last time.",
    incomplete,
    stores,
  );
  tell("We don’t know all that you chose last time. Please edit these items in your cart:", open, stores);
  if (isCartKept)
    tell("These items were already in your cart, and are part of your order too:", before, stores);
}

/** Names what can't be ordered here of a past order. */
export function tellUnavailable({ itemsToReorder }: PastOrder, { AlertsStore }: RootStore): void {
  const unavailable = itemsToReorder.filter(({ product }) => !isProductAvailable(product));
  if (unavailable.length === 0) return;
  const intro = "Some items were unable to be added as they're not available from your selected restaurant:";
  const names = unavailable.map(({ product }) => product.name).join("\r\n");
  AlertsStore.add({
    title: "Your order has been updated",
    dismissText: RETURN_TO_MENU,
    body: `${intro}\r\n\r\n\n      ${names}`,
  });
}

function tell(intro: string, names: readonly string[], { AlertsStore }: RootStore): void {
  if (names.length === 0) return;
  AlertsStore.add({ title: "Your order has been updated", body: intro, names });
}

function leaveCatering({ CartStore, MenuStore, OrderingContextStore }: RootStore): void {
  if (!OrderingContextStore.isCatering && !MenuStore.isCateringMenu) return;
  OrderingContextStore.reset();
  CartStore.clear();
  MenuStore.setMenuType("default");
}

/** A restaurant that doesn't cater is left, with what was in the cart for it. */
function enterCatering({ orderType }: PastOrder, stores: RootStore): void {
  const { CartStore, MenuStore, OrderingContextStore } = stores;
  MenuStore.setMenuType("catering");
  if (orderType === ORDER_TYPES.CATERING_DELIVERY) {
    OrderingContextStore.setOrderType(orderType);
  } else if (OrderingContextStore.restaurant?.cateringEnabled) {
    OrderingContextStore.setOrderType(ORDER_TYPES.CATERING);
  } else {
    OrderingContextStore.reset();
    CartStore.clear();
  }
}
