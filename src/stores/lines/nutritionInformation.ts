import { computed } from "mobx";
import { getRoot } from "mobx-state-tree";
import type { NutritionEntry } from "../menu/nutrition";
import type { RootStore } from "../RootStore";
import type { movingToProduct } from "./movingToProduct";
import type { OrderItemFields } from "./OrderItemFields";

type Nutrition = NutritionEntry["nutrition"];
type Allergens = NonNullable<NutritionEntry["contains"]>;
type Suitability = NonNullable<NutritionEntry["suitability"]>;

/** What the menu's nutrition table says about a line: an entry for each food that it knows. */
export const nutritionInformation = (self: OrderItemFields & ReturnType<typeof movingToProduct>) => {
  const entries = computed((): NutritionEntry[] => {
    const { product } = self;
    if (!product) return [];
    // The table knows a meal by its parts, and a product in several flavours by the flavour alone.
    const { itemProduct } = product;
    const options = itemProduct ? self.optionsFromProduct(itemProduct) : self.options;
    const { plu } = itemProduct ?? product;
    const hasFlavours = product.choices.some(({ name }) => name.toLowerCase().includes("flavour"));
    const plus = [...(plu && !hasFlavours ? [plu] : []), ...options.map((option) => option.plu)];
    return getRoot<RootStore>(self).MenuStore.getProductNutrition(plus) ?? [];
  });

  const isDietaryInformationShown = () =>
    getRoot<RootStore>(self).FeatureFlagStore.isActive("allergen-information");

  return {
    nutritionDataForOrderItemByKey<Key extends keyof NutritionEntry>(key: Key): NutritionEntry[Key][] {
      return entries.get().map((entry) => entry[key]);
    },
    get nutritionInformation(): Nutrition[] {
      return entries.get().map(({ nutrition }) => nutrition);
    },
    /** Says what a food lacks only while the app vouches for it. */
    get allergenInformation(): Allergens[] {
      return entries
        .get()
        .map(({ contains = {} }) => (isDietaryInformationShown() ? contains : withoutZeros(contains)));
    },
    get suitabilityInformation(): Suitability[] {
      return isDietaryInformationShown() ? entries.get().map(({ suitability = {} }) => suitability) : [];
    },
  };
};

function withoutZeros(allergens: Allergens): Allergens {
  return Object.fromEntries(Object.entries(allergens).filter(([, grade]) => grade !== 0));
}
