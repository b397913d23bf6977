import { getRoot, getSnapshot } from "mobx-state-tree";
import type { OrderItem } from "../lines/OrderItem";
import { type Product, pluOf } from "../menu/Product";
import type { RootStore } from "../RootStore";

/**
 * Moves an item that isn't in the cart yet to the menu that the cart follows: with the restaurant, it may have changed
 * since the guest chose the item. False if the item can't be had there just as chosen.
 */
export function fitToMenu(orderItem: OrderItem): boolean {
  const product = findOnMenu(orderItem);
  if (isOf(product, orderItem)) return true;
  // Left as it is, an item that would lose a pick can't be saved later as if nothing had been picked.
  if (!product?.isDetailedProduct || orderItem.picksLostOn(product).length > 0) return false;

  orderItem.migrateToProduct(product);
  return orderItem.isValid;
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

/** For an item that the guest sees: what the menu lacks is gone from it, and they are told. */
export function fitToMenuInView(orderItem: OrderItem): void {
  const product = findOnMenu(orderItem);
  if (!product?.isDetailedProduct || isOf(product, orderItem)) return;
  tellLostPicks(orderItem, orderItem.migrateToProduct(product));
  // A meal still asks for a side that is gone. For an item, its mere title would make a meal of the next drink.
  if (product.isMealProduct) return;
  for (const { name } of product.mealChoices) {
    if (orderItem.choices.get(name)?.length === 0) orderItem.choices.delete(name);
  }
}

/** Nobody sees an ingredient return that was left out, unless they are told. */
export function tellLostPicks(orderItem: OrderItem, names: readonly string[]): void {
  if (names.length === 0) return;
  getRoot<RootStore>(orderItem).AlertsStore.add({
    title: "Please check your choices",
    body: `We couldn’t keep these for your ${orderItem.product?.name}:`,
    names,
  });
}

function findOnMenu(orderItem: OrderItem): Product | undefined {
  const { MenuStore } = getRoot<RootStore>(orderItem);
  return MenuStore.getProductByPartialId(pluOf(getSnapshot(orderItem).product) ?? "");
}

function isOf(product: Product | undefined, orderItem: OrderItem): boolean {
  return (
    orderItem.product === product &&
    orderItem.picks.every(({ option }) => option && product?.getOptionById(option.id))
  );
}
