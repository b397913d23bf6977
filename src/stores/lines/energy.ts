/*
 * Adds a base for the product to a sum for what is picked, and multiplies both by the line's
 * quantity. The base comes from the table rows that cover the product, or else from the menu. What
 * is added to it depends on the case: extras for `isByoProduct`, the remaining rows once the table
 * knows anything, or else the menu's ingredients.
 */
import { BYO_EXTRA_INGREDIENTS_CANONICAL_NAMES } from "@/constants";
import type { NutritionEntry } from "../menu/nutrition";
import type { Product } from "../menu/Product";
import type { nutritionInformation } from "./nutritionInformation";
import { type OrderItemFields, titlesOf } from "./OrderItemFields";
import { optionsOf } from "./OrderOption";

const byoExtraTitles = titlesOf(BYO_EXTRA_INGREDIENTS_CANONICAL_NAMES);

/** The energy of the whole line, as far as the nutrition table knows it, else as the menu states it. */
export const energy = (self: OrderItemFields & ReturnType<typeof nutritionInformation>) => ({
  /** Undefined while the app hides energy. */
  get kilojoulesValue(): number | undefined {
    const { nutritionInformation, product, quantity } = self;
    if (product?.kilojoulesValue === undefined) return undefined;

    const ofProduct = nutritionInformation.filter(self.coversProduct);
    // Whatever isn't in the base counts as a pick, so no row is added twice.
    const ofPicks = nutritionInformation.filter((nutrition) => !ofProduct.includes(nutrition));
    const base = ofProduct.length > 0 ? energyOf(ofProduct) : (product.kilojoulesValue ?? 0);

    // Comes before the table's case, so rows for picks don't count here: 2000 with two extras of
    // 300 gives 2600 for one.
    if (product.isByoProduct) return quantity * (base + energyOfExtras(self));
    if (nutritionInformation.length > 0) return quantity * (base + energyOf(ofPicks));
    return quantity * (base + energyOfIngredients(self, product));
  },
});

function energyOf(foods: readonly NutritionEntry["nutrition"][]): number {
  // A row that states no energy adds 0 instead of turning the sum into NaN.
  return foods.reduce((total, food) => total + (food["Energy (kJ)"] ?? 0), 0);
}

function energyOfExtras({ picksUnder }: OrderItemFields): number {
  return picksUnder(byoExtraTitles).reduce(
    (total, { option, quantity }) => total + (option?.kilojoulesValue ?? 0) * quantity,
    0,
  );
}

/** Each counts once, however often it is picked. */
function energyOfIngredients({ picksUnder }: OrderItemFields, { ingredientChoices }: Product): number {
  const titles = ingredientChoices.map(({ name }) => name);
  return optionsOf(picksUnder(titles)).reduce((total, option) => total + (option.kilojoulesValue ?? 0), 0);
}
