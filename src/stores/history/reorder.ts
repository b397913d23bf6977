import { runInAction } from "mobx";
import { ORDER_TYPES } from "@/constants";
import type { RootStore } from "../RootStore";
import { isProductAvailable } from "./formatOrderItems";
import type { PastOrder } from "./PastOrder";

/** Puts what can be ordered here of a past order into the cart, and names the rest. */
export function reorder(order: PastOrder, stores: RootStore, { isCatering }: { isCatering: boolean }): void {
  // At once, so that nobody is told what the cart loses on the way.
  runInAction(() => (isCatering ? enterCatering(order, stores) : leaveCatering(stores)));

  const orderItems = order.formattedForCart;
  const available = orderItems.filter(({ product }) => isProductAvailable(product));
  const unavailable = orderItems.filter(({ product }) => !isProductAvailable(product));
  if (available.length === 0) return;
  if (unavailable.length > 0) {
    const intro =
      "Some items were unable to be added as they're not available from your selected restaurant:";
    const names = unavailable.map(({ product }) => product.name).join("\r\n");
    stores.AlertsStore.add({
      title: "Your order has been updated",
      dismissText: "Return to menu",
      body: `${intro}\r\n\r\n\n      ${names}`,
    });
  }
  stores.CartStore.addOrderItems(available.map((orderItem) => ({ ...orderItem, isReorderItem: true })));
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
