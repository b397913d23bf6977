import type { OrderItem } from "./OrderItem";
import { type ChosenOptions, optionInputs } from "./optionInputs";
import { getFilledAsList, type SubCarts } from "./SubCart";

// A burger, chips and a drink that were added one by one may together be a meal.

export const MIN_UNITS_FOR_BUNDLE = 2;

type Line = Pick<OrderItem, "product" | "quantity"> & { readonly choices: ChosenOptions };

/** What the cart has to go on: for each person the lines that are no meal yet. */
export function bundleDetectionInputs(subCarts: SubCarts) {
  return getFilledAsList(subCarts).map(({ id, name, orderItems }) => {
    const looseLines = orderItems.filter((line) => !line.isAutoBundled && !line.isMealProduct);
    return {
      subCartId: id,
      name,
      isBundleCandidate: hasBundleCandidate(looseLines),
      orderItems: toBundleDetectionInput(looseLines),
    };
  });
}

export function toBundleDetectionInput(orderItems: readonly Line[] = []) {
  return orderItems.map(orderItemToBundleInput);
}

export function orderItemToBundleInput({ choices, product, quantity }: Line) {
  return {
    productId: product?.id,
    name: product?.name,
    price: product?.prices.cents ?? 0,
    quantity,
    options: optionInputs(choices),
  };
}

export function hasBundleCandidate(orderItems: readonly Partial<Line>[] = []): boolean {
  return countUnits(orderItems) >= MIN_UNITS_FOR_BUNDLE;
}

export function countUnits(orderItems: readonly Partial<Line>[] = []): number {
  return orderItems.reduce((total, { quantity = 1 }) => total + quantity, 0);
}
