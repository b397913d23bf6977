/*
 * Turns the menu's categories into the sections of a list, each holding its products as rows of
 * tiles. The `type` field tells the featured section, which has no description or age check, from
 * those made of a category. Sections keep the order of the categories, with the featured one in
 * front where it is wanted.
 */
import type { ReactNode } from "react";
import { DeliveryDiscountCategoryDescription } from "@/components/menu/DeliveryDiscountCategoryDescription";
import { MENU_CATEGORIES } from "@/constants";
import { FEATURED_CATEGORY, type NamedCategory } from "./categoryNavigationReducer";
import type { MenuItem } from "./groupMenuItems";
import type { ListedCategory } from "./useMenuCategories";

const TILES_IN_ROW = 2;

export type MenuRow = readonly MenuItem[];

export type MenuSection = { key: string; data: readonly MenuRow[] } & (
  | { type: "featured"; category: NamedCategory }
  | { type: "category"; category: ListedCategory; description: ReactNode; requiresAgeVerification: boolean }
);

/** Its one row holds no products: the featured content stands there. */
const FEATURED_SECTION: MenuSection = {
  key: FEATURED_CATEGORY.name,
  type: "featured",
  category: FEATURED_CATEGORY,
  data: [[]],
};

type Circumstances = { showFeaturedSection: boolean; hasVerifiedAge: boolean; hasDeliveryDiscount: boolean };

export function createMenuSections(
  categories: readonly ListedCategory[],
  { showFeaturedSection, hasVerifiedAge, hasDeliveryDiscount }: Circumstances,
): MenuSection[] {
  const sections = categories.map((category): MenuSection => {
    // Until the age is verified the section stays in the list but its `data` is empty. `category`
    // still carries the products, so rows must be drawn from `data`.
    const requiresAgeVerification = category.handle === MENU_CATEGORIES.ALCOHOL && !hasVerifiedAge;
    const isSponsored = category.handle === MENU_CATEGORIES.SPIN_TO_WIN && hasDeliveryDiscount;
    return {
      key: category.handle,
      type: "category",
      category,
      description: isSponsored ? <DeliveryDiscountCategoryDescription /> : category.description,
      requiresAgeVerification,
      data: requiresAgeVerification ? [] : cutIntoRows(category.products),
    };
  });
  return showFeaturedSection ? [FEATURED_SECTION, ...sections] : sections;
}

function cutIntoRows(items: readonly MenuItem[]): MenuRow[] {
  // Five items give Math.ceil(5 / 2) = 3 rows, cut at 0, 2 and 4; the last slice ends early and
  // holds one item. No items give no rows.
  return Array.from({ length: Math.ceil(items.length / TILES_IN_ROW) }, (_, row) =>
    items.slice(row * TILES_IN_ROW, (row + 1) * TILES_IN_ROW),
  );
}
