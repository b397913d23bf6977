import { compareStructural, reaction } from "mobx";
import { getRoot } from "mobx-state-tree";
import { pluOf } from "../menu/Product";
import type { RootStore } from "../RootStore";
import type { Delivery } from "./DeliveryStore";

/**
 * Asks for a new estimate when the cart changes: the fee and the discount depend on it. Gives what ends that.
 *
 * An answer may name another restaurant, which moves the lines to its menu and its prices. So lines go by their PLUs, and
 * each price of an order is asked for once: two restaurants may take turns at being the fastest for ever.
 */
export function followCart(delivery: Delivery): () => void {
  let asked: { order: string; prices: Set<number> } | undefined;

  return reaction(
    () => describeDeliveredCart(getRoot<RootStore>(delivery)),
    (cart) => {
      if (!cart || !delivery.deliveryAddress) {
        asked = undefined;
        return;
      }
      const order = JSON.stringify([delivery.deliveryAddress, cart.orderType, cart.lines]);
      if (asked?.order !== order) asked = { order, prices: new Set() };
      if (asked.prices.has(cart.cents)) return;
      asked.prices.add(cart.cents);
      delivery.getDeliveryEstimate({ keepRefusal: true });
    },
    { equals: compareStructural },
  );
}

/** Nothing while there is nothing to deliver. */
function describeDeliveredCart({ CartStore, OrderingContextStore }: RootStore) {
  const { orderType, usesDeliveryFulfilment } = OrderingContextStore;
  if (!usesDeliveryFulfilment) return undefined;
  const lines = CartStore.orderItemsToOrderInput.map(({ options, productId, quantity }) => ({
    plu: pluOf(productId),
    quantity,
    options: options?.map((option) => [option?.itemId, option?.quantity]),
  }));
  return lines.length > 0 ? { orderType, lines, cents: CartStore.subtotalPrices.cents } : undefined;
}
