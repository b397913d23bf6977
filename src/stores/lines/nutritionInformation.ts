import { computed } from "mobx";
import { getRoot } from "mobx-state-tree";
import type { Choice } from "../menu/Choice";
import type { NutritionEntry } from "../menu/nutrition";
import type { Option } from "../menu/Option";
import type { RootStore } from "../RootStore";
import type { movingToProduct } from "./movingToProduct";
import type { OrderItemFields } from "./OrderItemFields";

type Nutrition = NutritionEntry["nutrition"];
type Allergens = NonNullable<NutritionEntry["contains"]>;
type Suitability = NonNullable<NutritionEntry["suitability"]>;

/** The food of a line by PLU: what stands for the product itself, and what else is picked. */
type Foods = { own: string[]; others: string[] };

/** What the menu's nutrition table says about a line: an entry for each food that it knows. */
export const nutritionInformation = (self: OrderItemFields & ReturnType<typeof movingToProduct>) => {
  const foods = computed((): Foods => {
    const { product } = self;
    if (!product) return { own: [], others: [] };
    // The table knows a meal by its parts, and a product in several flavours by the flavour alone.
    const { itemProduct } = product;
    const options = itemProduct ? self.optionsFromProduct(itemProduct) : self.options;
    const flavours = product.choices.filter(({ name }) => name.toLowerCase().includes("flavour"));
    const { plu = "" } = itemProduct ?? product;
    return {
      own: flavours.length > 0 ? plusOf(options.filter(isOneOf(flavours))) : [plu],
      others: plusOf(options.filter((option) => !isOneOf(flavours)(option))),
    };
  });

  const entries = computed((): NutritionEntry[] => {
    const { own, others } = foods.get();
    return getRoot<RootStore>(self).MenuStore.getProductNutrition([...own, ...others]) ?? [];
  });

  return {
    /** The app vouches for what a food lacks, and for whom it suits. */
    get isDietaryInformationShown(): boolean {
      return getRoot<RootStore>(self).FeatureFlagStore.isActive("allergen-information");
    },
    nutritionDataForOrderItemByKey<Key extends keyof NutritionEntry>(key: Key): NutritionEntry[Key][] {
      return entries.get().map((entry) => entry[key]);
    },
    /** Without foods of which the table states no amount: that isn't none. */
    get nutritionInformation(): Nutrition[] {
      return entries
        .get()
        .map(({ nutrition }) => nutrition)
        .filter((nutrition) => Object.values(nutrition).some((value) => typeof value === "number"));
    },
    /** It is of the product itself, not only of something picked for it. */
    coversProduct(nutrition: Nutrition): boolean {
      return (
        nutrition.isMainProductPluWithChoices ||
        foods.get().own.some(nutrition.getIsMainProductPluWithoutChoices)
      );
    },
    /** The table covers the product and each food that is picked for it. */
    get isAllFoodKnown(): boolean {
      const { own, others } = foods.get();
      const { removeChoice } = self.product ?? {};
      // Without a PLU, nobody can tell what is left out from what is added.
      const leftOut = plusOf(removeChoice?.options ?? []).filter(Boolean);
      const known = entries.get().flatMap(({ plus }) => plus);
      const isKnown = (plu: string) => known.includes(plu);
      return (
        self.isOnMenu &&
        own.length > 0 &&
        own.every(isKnown) &&
        others.every((plu) => leftOut.includes(plu) || isKnown(plu))
      );
    },
    get allergenInformation(): Allergens[] {
      return entries
        .get()
        .map(({ contains }) => contains ?? {})
        .map((allergens) => (this.isDietaryInformationShown ? allergens : withoutZeros(allergens)));
    },
    get suitabilityInformation(): Suitability[] {
      return this.isDietaryInformationShown ? entries.get().map(({ suitability }) => suitability ?? {}) : [];
    },
  };
};

const isOneOf =
  (choices: readonly Choice[]) =>
  ({ plu }: Option): boolean =>
    choices.some(({ options }) => options.some((option) => option.plu === plu));

function plusOf(options: readonly Option[]): string[] {
  return options.map(({ plu }) => plu);
}

function withoutZeros(allergens: Allergens): Allergens {
  return Object.fromEntries(Object.entries(allergens).filter(([, grade]) => grade !== 0));
}
