import type { ProductCategory } from "../menu/Menu";
import type { Product } from "../menu/Product";
import { firstOfEachKey } from "../unique";
import type { ContentCardExtras } from "./contentCardTypes";

type MenuContent = ContentCardExtras<"menu-content">;

/** A category of the menu screen. One that a content card made or changed reports to it. */
export type MergedCategory = ProductCategory & {
  readonly order?: number;
  readonly brazeLogClick?: () => void;
  readonly brazeLogImpression?: () => void;
};

/**
 * Lays each card over the category with its handle, and adds the cards without one as categories of their own. Where two
 * hold the same place, the menu's own comes first.
 */
export function mergeCategories(
  categories: readonly ProductCategory[],
  cards: ReadonlyMap<string, MenuContent>,
  findProducts: (plus: readonly string[] | undefined) => Product[],
): readonly MergedCategory[] {
  if (cards.size === 0) return categories;
  const merged = categories.map((category, index) => {
    const card = cards.get(category.handle);
    const products = card
      ? withoutRepeats([...findProducts(card.products), ...category.products])
      : category.products;
    return { ...category, order: index + 1, ...card, products };
  });
  const handles = categories.map(({ handle }) => handle);
  const added = [...cards.values()]
    .filter(({ handle }) => !handles.includes(handle))
    .map((card) => ({ ...card, products: findProducts(card.products) }))
    .filter(({ products }) => products.length > 0);
  return [...merged, ...added].sort((a, b) => a.order - b.order);
}

function withoutRepeats(products: readonly Product[]): Product[] {
  return [...firstOfEachKey(products.map((product) => [product.plu, product])).values()];
}
