import type { Allergen, Diet } from "./Dish";

/** What a dish is mostly made of: the rest of its nutrition follows from its energy. */
export type Makeup = keyof typeof makeups;

/** Shares of the energy, grams of sugar for each gram of carbohydrate, and what 100 g hold. */
const makeups = {
  grill: { fat: 0.5, protein: 0.42, carbs: 0.08, sugar: 0.3, energyPer100g: 780, sodiumPer100g: 420 },
  bread: { fat: 0.38, protein: 0.22, carbs: 0.4, sugar: 0.15, energyPer100g: 870, sodiumPer100g: 460 },
  fried: { fat: 0.45, protein: 0.08, carbs: 0.47, sugar: 0.05, energyPer100g: 1_050, sodiumPer100g: 380 },
  salad: { fat: 0.4, protein: 0.25, carbs: 0.35, sugar: 0.35, energyPer100g: 420, sodiumPer100g: 210 },
  sweet: { fat: 0.4, protein: 0.07, carbs: 0.53, sugar: 0.7, energyPer100g: 1_300, sodiumPer100g: 120 },
  drink: { fat: 0, protein: 0.02, carbs: 0.98, sugar: 1, energyPer100g: 180, sodiumPer100g: 10 },
};

const allergens: Allergen[] = [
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
];

/** An entry of a menu's nutrition table. */
export type NutritionEntry = {
  showNutrition: boolean;
  showAllergens: boolean;
  nutrition: Record<string, number>;
  contains: Record<string, number>;
  suitability: Record<string, number>;
  disclaimer: string;
};

type Food = { kilojoules: number; makeup: Makeup; contains?: Allergen[]; suits?: Diet[] };

export function describeNutrition({ kilojoules, makeup, contains = [], suits = [] }: Food): NutritionEntry {
  return {
    showNutrition: true,
    showAllergens: true,
    nutrition: nutritionOf(kilojoules, makeup),
    // Everything is cooked in one kitchen, so that traces of its flour and sesame are everywhere.
    contains: Object.fromEntries(
      allergens.map((name) => [
        name,
        contains.includes(name) ? 1 : name === "Wheat" || name === "Sesame" ? 0.5 : 0,
      ]),
    ),
    suitability: {
      "Lactose Intolerants": contains.includes("Milk") ? 0 : 1,
      Coeliacs: contains.includes("Wheat") ? 0 : 0.5,
      "Nut Allergies": contains.includes("Peanuts") || contains.includes("Tree Nuts") ? 0 : 1,
      Vegan: suits.includes("V") ? 1 : 0,
      // What can be made vegetarian gets its meat with the filling, which has a row of its own.
      Vegetarian: suits.includes("VG") || suits.includes("VGO") ? 1 : 0,
    },
    disclaimer: "",
  };
}

function nutritionOf(kilojoules: number, makeup: Makeup): Record<string, number> {
  const { fat, protein, carbs, sugar, energyPer100g, sodiumPer100g } = makeups[makeup];
  const per100g = {
    "Energy (Kcal)": energyPer100g / 4.184,
    "Energy (kJ)": energyPer100g,
    "Total Fat (g)": (energyPer100g * fat) / 37,
    "Saturated Fat (g)": (energyPer100g * fat * 0.3) / 37,
    "Total Carb (g)": (energyPer100g * carbs) / 17,
    "Sugar (g)": (energyPer100g * carbs * sugar) / 17,
    "Protein (g)": (energyPer100g * protein) / 17,
    "Sodium (mg)": sodiumPer100g,
  };
  const servings = kilojoules / energyPer100g;
  const amounts = Object.entries(per100g);
  return {
    ...Object.fromEntries(amounts.map(([name, amount]) => [name, toOneDecimal(amount * servings)])),
    "Weight (g)": toOneDecimal(100 * servings),
    ...Object.fromEntries(amounts.map(([name, amount]) => [`${name} (100g)`, toOneDecimal(amount)])),
  };
}

function toOneDecimal(amount: number): number {
  return Math.round(amount * 10) / 10;
}
