import { NUTRITION_UNITS, type ValueOf } from "@/constants";
import type { NutritionEntry } from "../menu/nutrition";

type NutritionRow = ValueOf<typeof NUTRITION_UNITS> & {
  /** With one decimal at most. */
  value: string;
};

export type NutritionPanelRow = { serving: NutritionRow; per100g: NutritionRow };

const weight = NUTRITION_UNITS["Weight (g)"];

/** What foods hold together, in one serving and in 100 g of it. Empty without any. */
export function nutritionPanel(foods: readonly NutritionEntry["nutrition"][]): NutritionPanelRow[] {
  if (foods.length === 0) return [];
  const weights = foods.map((food) => food["Weight (g)"] || 1);
  const values = foods.map((food) => new Map<string, unknown>(Object.entries(food)));
  const amountsOf = (name: string) => values.map((ofFood) => Number(ofFood.get(name) ?? 0));

  return Object.entries(NUTRITION_UNITS).map(([name, unit]) => {
    const per100g = amountsOf(`${name} (100g)`).map((amount, food) => amount * (weights[food] ?? 0));
    return {
      serving: { ...unit, value: format(sumOf(amountsOf(name))) },
      per100g: { ...unit, value: unit === weight ? "100" : format(sumOf(per100g) / sumOf(weights)) },
    };
  });
}

/** The row that tells how much a serving is. */
export function isWeightRow({ serving }: NutritionPanelRow): boolean {
  return serving.label === weight.label;
}

function format(amount: number): string {
  return String(Number(amount.toFixed(1)));
}

function sumOf(amounts: readonly number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}
