import { getRoot, getSnapshot } from "mobx-state-tree";
import type { OrderItem } from "../lines/OrderItem";
import { pluOf } from "../menu/Product";
import type { RootStore } from "../RootStore";

/**
 * Moves an item that isn't in the cart yet to the menu that the cart follows: with the restaurant, it may have changed
 * since the guest chose the item. False if the item can't be had there just as chosen.
 */
export function fitToMenu(orderItem: OrderItem): boolean {
  const { MenuStore } = getRoot<RootStore>(orderItem);
  const product = MenuStore.getProductByPartialId(pluOf(getSnapshot(orderItem).product) ?? "");
  const isOnMenu =
    orderItem.product === product &&
    orderItem.picks.every(({ option }) => option && product?.getOptionById(option.id));
  if (isOnMenu) return true;
  if (!product?.isDetailedProduct) return false;

  const picked = countPicked(orderItem);
  orderItem.migrateToProduct(product);
  return countPicked(orderItem) === picked && orderItem.isValid;
}

/** Tells the guest about an item that doesn't fit. */
export function fitToMenuOrTell(orderItem: OrderItem): boolean {
  const isFitting = fitToMenu(orderItem);
  if (!isFitting) {
    const name = orderItem.product?.name ?? "item";
    getRoot<RootStore>(orderItem).AlertsStore.add({
      title: "Please choose again",
      body: `Your selected restaurant doesn’t offer your ${name} just as you chose it, so it hasn’t been saved to your order.`,
    });
  }
  return isFitting;
}

function countPicked({ picks }: OrderItem): number {
  return picks.filter(({ quantity }) => quantity > 0).length;
}
