import { getRoot, type Instance } from "mobx-state-tree";
import type { graphql } from "@/services/api/graphql";
import type { Choice } from "../menu/Choice";
import { Prices } from "../menu/Prices";
import type { RootStore } from "../RootStore";
import { energy } from "./energy";
import { movingInPlace, movingToProduct } from "./movingToProduct";
import { nutritionFacts } from "./nutritionFacts";
import { nutritionInformation } from "./nutritionInformation";
import { OrderItemFields } from "./OrderItemFields";
import { optionInputs } from "./optionInputs";

/** A line as the server takes it. */
export type OrderItemInput = ReturnType<typeof graphql.scalar<"OrderItem">>;

/** One line of an order: a product as the guest wants it. */
export const OrderItem = OrderItemFields.views((self) => ({
  /** Of the picks under the titles of these choices. */
  calculateChoiceTotalPrice(choices: readonly Choice[]): Prices {
    return self
      .picksUnder(choices.map(({ name }) => name))
      .reduce(
        (total, { option, quantity }) => (option ? total.plus(option.prices.times(quantity)) : total),
        new Prices(),
      );
  },
}))
  .views((self) => ({
    /** One unit with its picks; `totals` are of the whole line. Picks that the product doesn't offer cost nothing. */
    get subtotalPrices(): Prices {
      const { product } = self;
      if (!product) return new Prices();
      return product.prices.plus(self.calculateChoiceTotalPrice(product.choices));
    },
  }))
  .views((self) => ({
    get totals(): Prices {
      return self.subtotalPrices.times(self.quantity);
    },
    /** Loyalty points that the line earns. */
    get points(): number {
      const ofPicks = self.picks.reduce(
        (total, { option, quantity }) => total + (option?.points ?? 0) * quantity,
        0,
      );
      return ((self.product?.points ?? 0) + ofPicks) * self.quantity;
    },

    /** Stays the same until the line changes. Undefined while no menu holds the product. */
    get orderInput(): OrderItemInput | undefined {
      const { choices, product, quantity } = self;
      if (!product) return undefined;
      const { id: productId, name, prices } = product;
      return { options: optionInputs(choices), price: prices.cents, productId, quantity, name };
    },

    /** Those with fewer or more options picked than they ask for. */
    get choicesOutOfLimits(): Choice[] {
      const { product } = self;
      if (!product) return [];
      const needsBasting =
        product.hidesBastingIfProteinSelected &&
        !getRoot<RootStore>(self).ProductDetailsState.isProteinThatHidesBastingSelected;
      return product.choices.filter((choice) => {
        const picked = new Set(self.choices.get(choice.name)?.flatMap(({ option }) => option?.id ?? []));
        const count = choice.options.filter(({ id }) => picked.has(id)).length;
        const minimum = choice.minimumOptionLimit + (choice.isBasting && needsBasting ? 1 : 0);
        return count < minimum || count > choice.maximumOptionLimit;
      });
    },
    get isValid(): boolean {
      return !!self.product?.isDetailedProduct && this.choicesOutOfLimits.length === 0;
    },
    /** The titles of the choices that the guest hasn't come to yet. */
    get missingRequiredChoices(): string[] {
      const { product } = self;
      if (!product?.isDetailedProduct) return [];
      return product.initialChoices
        .filter(({ name, required }) => required && !self.choices.has(name))
        .map(({ name }) => name);
    },
  }))
  .views(movingToProduct)
  .views(nutritionInformation)
  .views(energy)
  .views(nutritionFacts)
  .actions(movingInPlace);

export interface OrderItem extends Instance<typeof OrderItem> {}
