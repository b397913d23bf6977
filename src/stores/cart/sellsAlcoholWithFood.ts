import { MENU_CATEGORIES } from "@/constants";
import type { FeatureFlags } from "@/constants/flags/FlagKey";
import type { Product } from "../menu/Product";

type AlcoholRule = Partial<NonNullable<FeatureFlags["alcohol-with-food-wa"]>>;

/** Western Australia sells alcohol only with food. What the rule excludes doesn't count as any. */
export function sellsAlcoholWithFood(products: readonly Product[], rule: AlcoholRule): boolean {
  // The flag may hold null for an empty list.
  const excludedCategories = rule.excludedCategories ?? [];
  const excludedPLUs = rule.excludedPLUs ?? [];
  const ordered = products.map((product) => {
    // Meals are in no category of the menu, but their items are.
    const { plu = "", productCategory } = product.itemProduct?.productCategory
      ? product.itemProduct
      : product;
    return { plu, handle: productCategory?.handle ?? "" };
  });
  const isAlcohol = ({ handle }: { handle: string }) => handle === MENU_CATEGORIES.ALCOHOL;
  const hasFood = ordered.some(
    (product) =>
      !isAlcohol(product) &&
      !excludedPLUs.includes(product.plu) &&
      !excludedCategories.includes(product.handle),
  );
  return hasFood || !ordered.some(isAlcohol);
}
