import type { Market } from "../createWorld";
import type { Schema } from "../schemaTypes";
import type { Makeup } from "./nutrition";
import type { Picture } from "./pictures";

/** A line of the printed menu. */
export type Dish = {
  plu: string;
  name: string;
  /** Cents: 12_95 is $12.95. */
  price: number;
  kilojoules: number;
  picture: Picture;
  description?: string;
  suits?: Diet[];
  contains?: Allergen[];
  choices?: DishChoice[];
  /** Also sold with a side and a drink, as a product of its own. */
  meal?: { plu: string; price: number };
  /** Dishes that share it are sizes of one product. */
  group?: string;
  size?: string;
  /** "ITEM" when absent. Beside a meal, only the size that the meal is made of may be that. */
  modifier?: string;
  serves?: number;
  disclaimer?: string;
  byoType?: string;
  /** Fewest units, and how many more at a time; 1 and 1 when absent. */
  quantity?: { least: number; step: number };
};

/** One question that a dish asks. */
export type DishChoice = {
  /** Part of the choice's id; the app looks for "protein" and "style" in it. */
  key: string;
  title: string;
  picker: "basting" | "radio" | "checkbox";
  /** Fewest and most options. */
  pick: [least: number, most: number];
  /** Most units of one option; 1 when absent. */
  each?: number;
  /** PLU of the option that is chosen from the start. */
  preselected?: string;
  options: DishOption[];
};

export type DishOption = {
  plu: string;
  /** Some things are called otherwise across the sea. */
  name: string | Record<Market, string>;
  /** Cents on top of the dish; 0 when absent. */
  price?: number;
  kilojoules?: number;
  picture?: Picture;
  /** Diets that it fits; the other ones then rule it out. No verdict when absent. */
  suits?: Diet[];
  /** What sells alone too has the allergens of its dish. */
  contains?: Allergen[];
  /** Options that share it are sizes of one item. */
  group?: string;
  size?: string;
  tags?: string[];
  /** A protein that is grilled without basting. */
  hidesBasting?: true;
};

export type Category = {
  handle: string;
  name: string;
  description?: string;
  makeup: Makeup;
  daypart?: { startTime: string; endTime: string };
  dishes: Dish[];
  /** Order types that leave it out. */
  notFor?: Schema<"OrderType">[];
};

/** Vegetarian, vegan, no dairy, no gluten; "VGO" can be made vegetarian. */
export type Diet = "VG" | "VGO" | "V" | "ND" | "NG";

export const everyDiet: Diet[] = ["VG", "V", "ND", "NG"];

export type Allergen =
  | "Fish"
  | "Wheat"
  | "Lupin"
  | "Milk"
  | "Sesame"
  | "Soy"
  | "Shellfish"
  | "Sulphites"
  | "Egg"
  | "Peanuts"
  | "Tree Nuts";
