import { CANONICAL_PROTEIN_MAPPING } from "@/constants";
import type { OrderItem } from "../lines/OrderItem";
import { type OrderOption, optionsOf } from "../lines/OrderOption";
import type { Choice } from "../menu/Choice";
import type { Option } from "../menu/Option";
import { Prices } from "../menu/Prices";
import type { Product } from "../menu/Product";
import type { ProductDetailsFields } from "./ProductDetailsFields";

const PROTEIN_CHOICE_TITLES = Object.keys(CANONICAL_PROTEIN_MAPPING);

/** What the guest has picked so far, by the titles of the choices. */
export const picks = (self: ProductDetailsFields) => {
  const getPicks = (choiceName: string): readonly OrderOption[] =>
    self.orderItem?.choices.get(choiceName) ?? [];
  const getPick = (choiceName: string, optionId: string) =>
    getPicks(choiceName).find(({ option }) => option?.id === optionId);
  const getPicksIn = (choices: readonly Choice[] = []) => choices.flatMap(({ name }) => [...getPicks(name)]);
  const getPricesOf = (choices: readonly Choice[] = []) =>
    self.orderItem?.calculateChoiceTotalPrice(choices) ?? new Prices();

  return {
    get choices(): OrderItem["choices"] | undefined {
      return self.orderItem?.choices;
    },
    getOptionsForChoice(choiceName: string): readonly OrderOption[] {
      return getPicks(choiceName);
    },
    getOptionForChoice(choiceName: string, optionId: string): OrderOption | undefined {
      return getPick(choiceName, optionId);
    },
    getOptionQuantityForChoice(choiceName: string, optionId: string): number {
      return getPick(choiceName, optionId)?.quantity ?? 0;
    },
    optionIdsForChoiceName(choiceName: string): string[] {
      return optionsOf(getPicks(choiceName)).map(({ id }) => id);
    },
    /** As the meal picker selects them: all sizes of one item by their group name. */
    valuesForMealChoice({ name }: Pick<Choice, "name">): string[] {
      return optionsOf(getPicks(name)).map(({ groupName, id }) => groupName || id);
    },

    /** The item, also once it has become a meal. */
    get displayProduct(): Product | undefined {
      return self.product?.isMealProduct ? self.product.itemProduct : self.product;
    },
    get mealProduct(): Product | undefined {
      return self.product?.isMealProduct ? self.product : self.product?.mealProduct;
    },

    /** The product then asks for no basting. */
    get isProteinThatHidesBastingSelected(): boolean {
      const title = PROTEIN_CHOICE_TITLES.find((protein) => self.orderItem?.choices.has(protein));
      const [protein] = title ? optionsOf(getPicks(title)) : [];
      return !!self.product?.hidesBastingIfProteinSelected && !!protein?.hidesBastingIfSelected;
    },

    /** For one unit. */
    get ingredientChoicePrices(): Prices {
      return getPricesOf(self.product?.ingredientChoices);
    },
    /** For one unit. */
    get mealChoicePrices(): Prices {
      return getPricesOf(self.product?.mealChoices);
    },
    get ingredientChoiceSelections(): Option[] {
      return optionsOf(getPicksIn(self.product?.ingredientChoices));
    },
    get chosenMealChoiceOptions(): OrderOption[] {
      return getPicksIn(self.product?.mealChoices);
    },
  };
};
