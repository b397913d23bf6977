import { applySnapshot, getRoot, type Instance } from "mobx-state-tree";
import { numberFormatter } from "@/formatters";
import type { Prices } from "../menu/Prices";
import type { RootStore } from "../RootStore";
import { endFlows } from "../storeFlow";
import { alternatives } from "./alternatives";
import { buildYourOwn } from "./buildYourOwn";
import { disclaimer, disclaimers } from "./disclaimers";
import { loading } from "./loading";
import { opening } from "./opening";
import { ProductDetailsFields } from "./ProductDetailsFields";
import { picking } from "./picking";
import { picks } from "./picks";
import { saving } from "./saving";
import { switching } from "./switching";

const MOST_UNITS = 9;
const MOST_UNITS_CATERING = 100;

/** The one product being customised, before it reaches the cart. It outlives its sheet, and signing out. */
export const ProductDetailsState = ProductDetailsFields.views((self) => ({
  get quantity(): number | undefined {
    return self.orderItem?.quantity;
  },
  /** The guest may add it to the order. */
  get isValid(): boolean | undefined {
    return self.orderItem?.isValid;
  },
  get missingRequiredChoices(): string[] | undefined {
    return self.orderItem?.missingRequiredChoices;
  },
  /** The titles of all choices that keep the item from being added: unanswered, emptied again, or over their limit. */
  get choicesToCorrect(): string[] {
    const { orderItem, product } = self;
    if (!orderItem || !product?.isDetailedProduct) return [];
    const titles = [
      ...orderItem.missingRequiredChoices,
      ...orderItem.choicesOutOfLimits.map(({ name }) => name),
    ];
    // Ingredients come last on the sheet, wherever the menu has them.
    const inOrder = new Set([...product.initialChoices, ...product.choices].map(({ name }) => name));
    return [...inOrder].filter((title) => titles.includes(title));
  },
  /** The details of the product, or those of its other sizes and its meal, were asked for and didn't come. */
  get hasFailedToLoad(): boolean {
    return self.error && !self.loading && !!self.product && !self.product.sizes;
  },
  get totals(): Prices | undefined {
    return self.orderItem?.totals;
  },
  get points(): number | undefined {
    return self.orderItem?.points;
  },
  get formattedPoints(): string | undefined {
    return self.orderItem && numberFormatter(self.orderItem.points);
  },
  /** Null while the app hides energy, and for none. */
  get kilojoulesValue(): number | null {
    return self.orderItem?.kilojoulesValue || null;
  },
  get formattedKilojoules(): string | undefined {
    return self.orderItem?.formattedKilojoules;
  },
}))
  .views(picks)
  .views(alternatives)
  .views(disclaimers)
  .views(disclaimer)
  .extend(buildYourOwn)
  .actions(picking)
  .actions(loading)
  .actions(switching)
  .actions(saving)
  .actions(opening)
  .actions((self) => ({
    /** Ignores what can't be ordered at once. A line that the cart has let grow beyond that can be lowered. */
    updateQuantity(quantity: number): void {
      const { MenuStore, OrderingContextStore } = getRoot<RootStore>(self);
      const isCatering = OrderingContextStore.isCateringOrder || MenuStore.isCateringMenu;
      const most = isCatering ? MOST_UNITS_CATERING : MOST_UNITS;
      const { orderItem } = self;
      if (orderItem && quantity >= 1 && quantity <= Math.max(most, orderItem.quantity))
        orderItem.quantity = quantity;
    },
    reset(): void {
      endFlows(self);
      applySnapshot(self, {});
    },
    setError(hasFailed: boolean): void {
      self.error = hasFailed;
    },
    setIsResetting(isResetting: boolean): void {
      self.isResetting = isResetting;
    },
  }));

export interface ProductDetailsState extends Instance<typeof ProductDetailsState> {}
