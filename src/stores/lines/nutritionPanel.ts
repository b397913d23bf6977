import { NUTRITION_UNITS, type ValueOf } from "@/constants";
import type { NutritionEntry } from "../menu/nutrition";

type NutritionUnit = ValueOf<typeof NUTRITION_UNITS>;

/** Rows by the field of the menu's nutrition data. */
export type NutritionUnits = Readonly<Record<string, NutritionUnit>>;

type Foods = readonly NutritionEntry["nutrition"][];

export type NutritionRow = NutritionUnit & {
  /** With one decimal at most. */
  value: string;
};

export type NutritionPanelRow = { serving: NutritionRow; per100g: NutritionRow };

const weight = NUTRITION_UNITS["Weight (g)"];

/** What foods hold together, in one serving and in 100 g of it. Empty without any. */
export function nutritionPanel(foods: Foods): NutritionPanelRow[] {
  if (foods.length === 0) return [];
  const weights = foods.map((food) => food["Weight (g)"] || 1);

  return Object.entries(NUTRITION_UNITS).map(([name, unit]) => {
    const per100g = amountsOf(foods, `${name} (100g)`).map((amount, food) => amount * (weights[food] ?? 0));
    return {
      serving: totalRow(foods, name, unit),
      per100g: { ...unit, value: unit === weight ? "100" : format(sumOf(per100g) / sumOf(weights)) },
    };
  });
}

/** What foods hold together of one field. */
export function totalRow(foods: Foods, name: string, unit: NutritionUnit): NutritionRow {
  return { ...unit, value: format(sumOf(amountsOf(foods, name))) };
}

/** The row that tells how much a serving is. */
export function isWeightRow({ serving }: NutritionPanelRow): boolean {
  return serving.label === weight.label;
}

function amountsOf(foods: Foods, name: string): number[] {
  return foods.map((food) => Number(Reflect.get(food, name) ?? 0));
}

function format(amount: number): string {
  return String(Number(amount.toFixed(1)));
}

function sumOf(amounts: readonly number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}
