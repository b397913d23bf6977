/*
 * Sorts the choices on a menu by purpose: the titles as the menu words them are the keys, and
 * canonical names are the values. The small tables for meals, bastings and proteins are spread
 * into the full mapping, so a title added to one of them is found through both. The rest are lists
 * over the same canonical names, and tables and texts for build-your-own products. Lookups go by
 * exact text, so a title that differs in case or spacing finds nothing.
 */
import type { ValueOf } from "./ValueOf";

/** What a choice does, whatever the menu calls it. */
export const CANONICAL_CHOICE_NAMES = {
  ADD: "ADD",
  BASTING: "BASTING",
  CHOOSE_TYPE: "CHOOSE_TYPE",
  DRINK: "DRINK",
  FILLING: "FILLING",
  PROTEIN: "PROTEIN",
  REMOVE: "REMOVE",
  SAUCE: "SAUCE",
  SIDE: "SIDE",
  SIDE_1: "SIDE_1",
  SIDE_2: "SIDE_2",
  SIDE_3: "SIDE_3",
  STYLE: "STYLE",
  BYO_COOKED_ITEMS: "BYO_COOKED_ITEMS",
  BYO_EXTRA_PROTEIN: "BYO_EXTRA_PROTEIN",
  BYO_CHEESE: "BYO_CHEESE",
  BYO_SALADS: "BYO_SALADS",
  BYO_SAUCE: "BYO_SAUCE",
} as const;

/**
 * Built from the keys. Each key equals its value, which is why the tables below can write the
 * values as plain texts; a new name has to keep to that.
 */
export type CanonicalChoiceName = keyof typeof CANONICAL_CHOICE_NAMES;

/**
 * A title outside the table gives undefined at run time, although the type promises a name for any
 * string.
 */
type ChoiceMapping = Readonly<Record<string, CanonicalChoiceName>>;

/**
 * Holds the plain drink and side titles only. "Side 1" and the other numbered ones are in the full
 * mapping alone and are not found here.
 */
export const CANONICAL_MEAL_CHOICE_MAPPING: ChoiceMapping = {
  "Add a drink": "DRINK",
  Drink: "DRINK",
  "Pick a drink": "DRINK",
  "Add a side": "SIDE",
  "Pick a side": "SIDE",
  Side: "SIDE",
};

/**
 * Titles that name a product as well, such as "Paella Basting", are only in the full mapping.
 */
export const CANONICAL_BASTING_MAPPING: ChoiceMapping = {
  Basting: "BASTING",
  "Then, pick your heat": "BASTING",
};

/**
 * "Protein 1" is not found here, and the full mapping gives it an empty text, so neither table
 * treats it as PROTEIN.
 */
export const CANONICAL_PROTEIN_MAPPING: ChoiceMapping = {
  Protein: "PROTEIN",
  "First, choose your protein": "PROTEIN",
};

/** From a choice's title on the menu to what it does; an empty text marks a known title that does nothing special. */
export const CANONICAL_CHOICE_MAPPING: Readonly<Record<string, CanonicalChoiceName | "">> = {
  ...CANONICAL_MEAL_CHOICE_MAPPING,
  ...CANONICAL_BASTING_MAPPING,
  ...CANONICAL_PROTEIN_MAPPING,
  Extra: "ADD",
  Extras: "ADD",
  "1/2 Chicken Basting": "BASTING",
  "1/4 Chicken Basting": "BASTING",
  "Meatball Basting": "BASTING",
  "Paella Basting": "BASTING",
  "Tenderloin Basting": "BASTING",
  "Thigh Bites Basting": "BASTING",
  "Thighs Basting": "BASTING",
  "Veggie Patty Basting": "BASTING",
  "Whole Chicken Basting": "BASTING",
  "Choose Type": "CHOOSE_TYPE",
  Filling: "FILLING",
  Subtract: "REMOVE",
  Remove: "REMOVE",
  "Remove items": "REMOVE",
  "Add Ardel's Zesta-Zesta sauce": "SAUCE",
  "Side 1": "SIDE_1",
  "Sides 1": "SIDE_1",
  "Side 2": "SIDE_2",
  "Sides 2": "SIDE_2",
  "Side 3": "SIDE_3",
  Style: "STYLE",
  "Cooked items": "BYO_COOKED_ITEMS",
  "Extra Protein": "BYO_EXTRA_PROTEIN",
  Cheese: "BYO_CHEESE",
  "Salad items": "BYO_SALADS",
  Sauces: "BYO_SAUCE",
  "1/4 Basting 1": "",
  "1/4 Basting 2": "",
  "Chicken Basting": "",
  "Ribs Basting": "",
  "Tender Basting 1": "",
  "Tender Basting 2": "",
  "Tenders Basting": "",
  "Thigh Basting 1": "",
  "Thigh Basting 2": "",
  "Whole Chicken 1 Basting": "",
  "Whole Chicken 2 Basting": "",
  "Perfectly paired": "",
  "Protein 1": "",
  "Protein 2": "",
};

/**
 * Typed as plain strings so that `includes` accepts any looked-up value; the empty text of a known
 * but unspecial title gives false. A further numbered side has to be added here as well as to the
 * names.
 */
export const CANONICAL_SIDES: readonly string[] = ["SIDE", "SIDE_1", "SIDE_2", "SIDE_3"];

/** The build-your-own choices that add ingredients. */
export const BYO_EXTRA_INGREDIENTS_CANONICAL_NAMES: readonly string[] = [
  "BYO_CHEESE",
  "BYO_SALADS",
  "BYO_SAUCE",
  "BYO_EXTRA_PROTEIN",
  "BYO_COOKED_ITEMS",
];

/** The heading of each build-your-own step. */
export const BYO_STEP_TITLE_MAPPING = {
  style: "Choose your fave bun",
  protein: "Choose some protein",
  basting: "Choose your fave basting",
  extras: "Now let's add your fav extras",
} as const;

/**
 * The values, not the keys, are what BUILD_YOUR_OWN_PRODUCTS yields for a PLU: 1000867 gives
 * "pita".
 */
export const BYO_PRODUCT_TYPES = {
  BURGER: "burger",
  PITA: "pita",
  WRAP: "wrap",
} as const;

/** By PLU. */
export const BUILD_YOUR_OWN_PRODUCTS: Readonly<Record<string, ValueOf<typeof BYO_PRODUCT_TYPES>>> = {
  1000866: BYO_PRODUCT_TYPES.BURGER,
  1000867: BYO_PRODUCT_TYPES.PITA,
  1000868: BYO_PRODUCT_TYPES.WRAP,
};

export const DEFAULT_PRODUCT_PROTEIN_CHOICE = "Chicken";

export const DEFAULT_PRODUCT_STYLE_CHOICE = "Soft white bun";
