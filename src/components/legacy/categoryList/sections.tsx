/*
 * Turns menu categories into the sections of a two-column list and works out where each part lies
 * without measuring it. createSections settles the description, the rows and the age check, and
 * layOutSections reads those results to give headers, rows and footers a length and an offset. The
 * heights are constants and estimates, so a change to what is drawn needs a change here too.
 */
import type { ReactNode } from "react";
import { DeliveryDiscountCategoryDescription } from "@/components/menu/DeliveryDiscountCategoryDescription";
import { MENU_CATEGORIES } from "@/constants";
import type { Product } from "@/stores/menu/Product";
import { SHORT_HEIGHT } from "../menuCards/ImprovedMenuItemCard";
import type { ProductCategoryProps } from "../menuCards/ProductCategory";

export const ROW_HEIGHT = SHORT_HEIGHT + 18;
export const FOOTER_HEIGHT = 48;
const HEADING_HEIGHT = 81.5;
const AGE_CHECK_HEIGHT = 230;
export const DESCRIPTION = { charactersInLine: 45, lineHeight: 17, marginBottom: 24 };

export type Category = ProductCategoryProps["category"];

export type Section = {
  key: string;
  category: Category;
  description: ReactNode;
  /** A guess from the length of a text; 0 for anything else. */
  descriptionHeight: number;
  /** Its products, two in a row. */
  data: Product[][];
  requiresAgeVerification: boolean;
};

export type Circumstances = {
  hasVerifiedAge: boolean;
  isDelivery: boolean;
  isDeliveryDiscountActive: boolean;
};

/**
 * Gives one section for each category, in the same order, even when it has no products.
 */
export function createSections(
  categories: readonly Category[],
  { hasVerifiedAge, isDelivery, isDeliveryDiscountActive }: Circumstances,
): Section[] {
  return categories.map((category) => {
    const { handle, products } = category;
    const isSponsored = handle === MENU_CATEGORIES.SPIN_TO_WIN && isDelivery && isDeliveryDiscountActive;
    const description = isSponsored ? <DeliveryDiscountCategoryDescription /> : category.description;
    // An element has no characters to count, so it adds no height.
    const characters = typeof description === "string" ? description.length : 0;
    // 46 characters round up to 2 lines, or 34 in height. Rows start at the even indexes, so three
    // products give a pair and a row of one.
    return {
      key: handle,
      category,
      description,
      descriptionHeight: Math.ceil(characters / DESCRIPTION.charactersInLine) * DESCRIPTION.lineHeight,
      data: products.flatMap((_, index) => (index % 2 ? [] : [products.slice(index, index + 2)])),
      requiresAgeVerification: handle === MENU_CATEGORIES.ALCOHOL && !hasVerifiedAge,
    };
  });
}

/** Where each header, row and footer lies below the list's own header, in the order in which the list counts them. */
export function layOutSections(sections: readonly Section[]): { length: number; offset: number }[] {
  // A row behind the age check keeps its entry with height 0; without it, the indexes of
  // everything after would shift.
  const heights = sections.flatMap((section) => [
    getHeaderHeight(section),
    ...section.data.map(() => (section.requiresAgeVerification ? 0 : ROW_HEIGHT)),
    FOOTER_HEIGHT,
  ]);
  let end = 0;
  return heights.map((length) => {
    // The end is moved first, so the offset is the end less the part's own length: 122.5 and 298
    // start at 0 and 122.5.
    end += length;
    return { length, offset: end - length };
  });
}

function getHeaderHeight({ descriptionHeight, requiresAgeVerification }: Section): number {
  if (requiresAgeVerification) return AGE_CHECK_HEIGHT;
  // With no description the sum stays 0, so its margin is left out too.
  return HEADING_HEIGHT + (descriptionHeight && descriptionHeight + DESCRIPTION.marginBottom);
}
