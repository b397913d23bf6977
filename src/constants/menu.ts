/*
 * Holds the menu's fixed data: how a category looks and where it stands, the wording of product
 * buttons, and limits and texts for upsells and delivery discounts. Categories are known by their
 * handles throughout, and the three tables of colours and images share one set of handles. A
 * category that is to have its own look therefore needs an entry in each of the three.
 */
import { colors } from "./colors";

/** The categories that the app treats in a way of their own, by handle. */
export const MENU_CATEGORIES = {
  ALCOHOL: "alcohol",
  SPIN_TO_WIN: "spin2Win",
  KIDS: "kids",
  BYO: "byo",
  BWP: "bwp",
} as const;

/** By category handle; a handle without an entry takes the default. */
type ByCategory = Readonly<Record<string, string>> & { readonly default: string };

/**
 * The fallback isn't built in. Looking up "platters", which has no entry, gives undefined at run
 * time, so the reader has to turn to `default` itself.
 */
export const MENU_CATEGORY_COLOURS: ByCategory = {
  chicken: colors.neonRed,
  bwp: colors.neonRed,
  desserts: colors.neonPink,
  drinks: colors.blue500,
  kidsMealsSnack: colors.neonLavender,
  mealsToShare: colors.neonRed,
  salads: colors.green500,
  sides: colors.orange500,
  startersSnacks: colors.orange500,
  default: colors.neonRed,
};

/**
 * Pairs with `MENU_CATEGORY_COLOURS` handle by handle: drinks are `blue500` there and `blue700`
 * here. A handle added to one table alone would mix its own colour with the other table's default.
 */
export const MENU_CATEGORY_FLAME_COLOURS: ByCategory = {
  chicken: colors.orange400,
  bwp: colors.orange400,
  desserts: colors.pink200,
  drinks: colors.blue700,
  kidsMealsSnack: colors.orange400,
  mealsToShare: colors.orange400,
  salads: colors.neonTeal700,
  sides: colors.orange300,
  startersSnacks: colors.orange300,
  default: colors.orange400,
};

/**
 * The file names repeat the handles, so renaming a handle means renaming its image as well.
 */
export const MENU_CATEGORY_IMAGE_SRC: ByCategory = {
  chicken: "/static/images/menu/categories/chicken.png",
  bwp: "/static/images/menu/categories/bwp.png",
  desserts: "/static/images/menu/categories/desserts.png",
  drinks: "/static/images/menu/categories/drinks.png",
  kidsMealsSnack: "/static/images/menu/categories/kidsMealsSnack.png",
  mealsToShare: "/static/images/menu/categories/mealsToShare.png",
  salads: "/static/images/menu/categories/salads.png",
  sides: "/static/images/menu/categories/sides.png",
  startersSnacks: "/static/images/menu/categories/startersSnacks.png",
  default: "/static/images/menu/categories/default.png",
};

export const INCLUDED_CATEGORIES_HANDLES_ORDER = [
  "specialities",
  "chicken",
  "mealsToShare",
  "platters",
  "bwp",
  "salads",
  "startersSnacks",
  "starters",
  "sides",
  "kidsMeals",
  "kidsMealsSnack",
  "ardelitos",
  "desserts",
  "drinks",
  "softDrinks",
  "specialities",
] as const;

/**
 * An unbroken run of `INCLUDED_CATEGORIES_HANDLES_ORDER`, from "startersSnacks" to "desserts". A
 * full-width category placed between two of these could leave a half-width tile without a
 * neighbour.
 */
export const HALF_WIDTH_MOBILE_CATEGORY_HANDLES = [
  "startersSnacks",
  "starters",
  "sides",
  "kidsMeals",
  "kidsMealsSnack",
  "ardelitos",
  "desserts",
] as const;

export const PRODUCT_MODIFIERS = {
  ITEM: "ITEM",
  MEAL: "MEAL",
} as const;

/** A product's id is its menu's id, "-" and its PLU. */
export const PRODUCT_ID_TO_PLU_REG_EX = /-(\d+)$/;

export const PRODUCT_BUTTON_LABELS = {
  ADD_ITEM: "Add Item",
  ADD_MEAL: "Add Meal",
  BACK: "Back",
  CONTINUE: "Continue",
  EDIT_SIDES: "Edit Sides",
  LOADING: "Loading",
  MAKE_IT_MEAL: "Make It A Meal",
  UPDATE_ORDER: "Update Order",
} as const;

export const UPSELL_ITEM_MAX_QUANTITY = 9;

export const UPSELL_ITEM_MAX_QUANTITY_CATERING = 100;

export const DELIVERY_DISCOUNT_SPONSORS = {
  COKE: "coke",
} as const;

/**
 * Keyed by the names in `DELIVERY_DISCOUNT_SPONSORS`, not by its values: `COKE` finds the text,
 * "coke" does not.
 */
export const DELIVERY_DISCOUNT_CATEGORY_DESCRIPTIONS = {
  COKE: "For 1 week only, get $0 DELIVERY on all 600ml Coke varieties. T&Cs apply.",
} as const;
