import { getRoot } from "mobx-state-tree";
import type { OrderItem, OrderItemInput } from "../lines/OrderItem";
import type { OrderOption } from "../lines/OrderOption";
import { optionInputs } from "../lines/optionInputs";
import type { RootStore } from "../RootStore";
import type { PricedCart } from "./PricedCart";

export const MIN_UNITS_FOR_BUNDLE = 2;

type LooseLine = Pick<OrderItem, "product" | "quantity"> & {
  choices: OrderItem["choices"] | Readonly<Record<string, readonly OrderOption[]>>;
};

type Counted = { quantity?: number };

/** The lines of one person that may together make a meal. */
export type BundleDetectionInput = {
  subCartId: string;
  name: string | null;
  isBundleCandidate: boolean;
  orderItems: OrderItemInput[];
};

/** What it takes to find meals among the lines that were ordered one by one. */
export const bundleDetection = (self: PricedCart) => ({
  get bundleDetectionInputs(): BundleDetectionInput[] {
    if (!getRoot<RootStore>(self).FeatureFlagStore.isActive("pos-auto-bundle")) return [];
    return self.subCartsAsArray.map(({ id, name, orderItems }) => {
      const loose = orderItems.filter(({ isAutoBundled, isMealProduct }) => !isAutoBundled && !isMealProduct);
      return {
        subCartId: id,
        name,
        isBundleCandidate: hasBundleCandidate(loose),
        orderItems: toBundleDetectionInput(loose),
      };
    });
  },
});

export function orderItemToBundleInput({ choices, product, quantity }: LooseLine): OrderItemInput {
  return {
    productId: product?.id ?? "",
    name: product?.name ?? "",
    price: product?.prices.cents ?? 0,
    quantity,
    options: optionInputs(Symbol.iterator in choices ? choices : Object.entries(choices)),
  };
}

export function toBundleDetectionInput(orderItems: readonly LooseLine[] = []): OrderItemInput[] {
  return orderItems.map(orderItemToBundleInput);
}

export function countUnits(orderItems: readonly Counted[] = []): number {
  return orderItems.reduce((count, { quantity = 1 }) => count + quantity, 0);
}

export function hasBundleCandidate(orderItems: readonly Counted[] = []): boolean {
  return countUnits(orderItems) >= MIN_UNITS_FOR_BUNDLE;
}
