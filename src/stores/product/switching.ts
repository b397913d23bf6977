import { getRoot } from "mobx-state-tree";
import { CANONICAL_CHOICE_MAPPING, CANONICAL_CHOICE_NAMES } from "@/constants";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import { tellLostPicks } from "./fitToMenu";
import type { loading } from "./loading";
import type { ProductDetailsFields } from "./ProductDetailsFields";
import { idOf, type PickedOption, type picking } from "./picking";
import type { picks } from "./picks";

type Self = ProductDetailsFields &
  ReturnType<typeof picks> &
  ReturnType<typeof picking> &
  ReturnType<typeof loading>;

/** How the item becomes another size, its meal, or another product altogether. */
export const switching = (self: Self) => {
  function migrateTo(product: Product | undefined): void {
    if (product && self.orderItem) tellLostPicks(self.orderItem, self.orderItem.migrateToProduct(product));
  }

  /** The guest has come to this choice, whatever is left of it. */
  const hasChoice = (canonicalName: string) =>
    [...(self.choices?.keys() ?? [])].some((title) => CANONICAL_CHOICE_MAPPING[title] === canonicalName);

  const hasSideAndDrink = () =>
    hasChoice(CANONICAL_CHOICE_NAMES.DRINK) && hasChoice(CANONICAL_CHOICE_NAMES.SIDE);

  /**
   * None that is sold out: it would be refused with all picks, and side and drink can be had apart. Before its details
   * have come, it has no place for any pick.
   */
  function findMeal(item: Product | undefined): Product | undefined {
    const meal = item?.mealProduct;
    return meal?.isAvailable && meal.isDetailedProduct ? meal : undefined;
  }

  /** Side and drink come along. With both it is a meal, if the group's meal is made of this size. */
  function migrateToItemOrMeal(item: Product | undefined): void {
    const meal = findMeal(item);
    migrateTo(hasSideAndDrink() && meal && meal.itemProduct === item ? meal : item);
  }

  return {
    setSize(productId: string): void {
      if (productId === self.product?.id) return;
      migrateToItemOrMeal(getRoot<RootStore>(self).MenuStore.getLoadedProduct(productId));
    },

    /** Starts again with what the other product has picked at first, unless the picks are to be retained. */
    switchMultiOptionProduct(
      product: Product,
      { retainChoices }: { retainChoices?: boolean | null } = {},
    ): void {
      if (product.id === self.product?.id) return;
      if (retainChoices) migrateToItemOrMeal(product);
      else if (self.orderItem) tellLostPicks(self.orderItem, self.orderItem.resetToProduct(product));
      self.loadDetailedProduct();
    },

    /** Picks a side or a drink, or takes it back. An item with both is a meal, and a meal without both an item. */
    updateChoiceAndMigrate(choiceName: string, optionId: string): void {
      if (self.optionIdsForChoiceName(choiceName).includes(optionId)) self.removeChoice(choiceName);
      else self.updateChoice(choiceName, optionId);

      const counterpart = hasSideAndDrink() ? findMeal(self.product) : self.product?.itemProduct;
      if (counterpart?.isDetailedProduct) migrateTo(counterpart);
    },

    /** Makes the item a meal with these sides and drinks, given by the ids of the meal's choices. */
    saveMealChoices(options: Readonly<Record<string, readonly PickedOption[]>>): void {
      migrateTo(self.product?.mealProduct);
      for (const { id, name } of self.product?.choices ?? []) {
        const picked = options[id]?.map((option) => ({ option: idOf(option), quantity: 1 }));
        if (picked) self.orderItem?.choices.set(name, picked);
      }
    },
  };
};
