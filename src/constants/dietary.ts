/*
 * Holds the names, labels and grades used for diets and allergens. The menu's grades are 0, 0.5
 * and 1: one lookup turns them into NO, YES and STRICT, and its inverse turns a status back into
 * the grade as text. DIETARY names the same three numbers differently, so its YES is 1 while the
 * status YES stands for 0.5; the two must not be mixed.
 */
import type { ValueOf } from "./ValueOf";

/**
 * The keys are those of DIETARY_PREFERENCES_OPTIONS, but the values are not, so go from one table
 * to the other by key.
 */
export const DIETARY_TYPES = {
  VEGETARIAN: "Vegetarian",
  VEGAN: "Vegan",
  NO_DAIRY: "No Dairy",
  NO_GLUTEN: "No Gluten",
} as const;

/**
 * Made from the values, so it holds "No Dairy" and not "NO_DAIRY".
 */
export type DietaryType = ValueOf<typeof DIETARY_TYPES>;

/**
 * The labels differ from DIETARY_TYPES in places: NO_GLUTEN reads "Not containing wheat" here and
 * "No Gluten" there.
 */
export const DIETARY_PREFERENCES_OPTIONS = {
  VEGETARIAN: {
    code: "VG",
    iconName: "vegetarian",
    label: "Vegetarian",
    description: "May contain traces of meat from possible cross-contact",
  },
  VEGAN: {
    code: "V",
    iconName: "vegan",
    label: "Vegan",
    description: "May contain traces of animal products from possible cross-contact",
  },
  NO_DAIRY: {
    code: "ND",
    iconName: "noDairy",
    label: "Not containing dairy",
    description: "May contain traces of dairy from possible cross-contact",
  },
  NO_GLUTEN: {
    code: "NG",
    iconName: "noGluten",
    label: "Not containing wheat",
    description: "May contain traces of wheat from possible cross-contact",
  },
} as const;

/** A guest's preference is YES or NO; the menu also grades STRICT. */
export const DIETARY_STATUS = {
  NO: "NO",
  STRICT: "STRICT",
  YES: "YES",
} as const;

export type DietaryStatus = keyof typeof DIETARY_STATUS;

/** From the menu's grade. */
export const DIETARY_STATUS_LOOKUP: Readonly<Record<number, DietaryStatus>> = {
  0: DIETARY_STATUS.NO,
  0.5: DIETARY_STATUS.YES,
  1: DIETARY_STATUS.STRICT,
};

/**
 * The grades are texts here. As a key "0.5" still finds YES in DIETARY_STATUS_LOOKUP, since object
 * keys are strings, but "0.5" === 0.5 is false.
 */
export const DIETARY_STATUS_LOOKUP_INVERSE = {
  NO: "0",
  YES: "0.5",
  STRICT: "1",
} as const;

/** How the menu grades allergens and suitability. */
export const DIETARY = {
  NO: 0,
  PARTIAL: 0.5,
  YES: 1,
} as const;

export const CONTAINS_ATTRIBUTES = [
  "Fish",
  "Wheat",
  "Lupin",
  "Milk",
  "Sesame",
  "Soy",
  "Shellfish",
  "Sulphites",
  "Egg",
  "Peanuts",
  "Tree Nuts",
] as const;

/**
 * "Vegan" and "Vegetarian" are spelt as in DIETARY_TYPES, while the other three have no
 * counterpart there.
 */
export const SUITABILITY_ATTRIBUTES = [
  "Lactose Intolerants",
  "Coeliacs",
  "Nut Allergies",
  "Vegan",
  "Vegetarian",
] as const;
