/** The nutrition panel's rows per serving, by the field of the menu's nutrition data. */
export const NUTRITION_UNITS = {
  "Energy (Kcal)": { label: "Energy", unit: "Kcal", indentValue: false },
  "Energy (kJ)": { label: "Energy", unit: "kJ", indentValue: false },
  "Total Fat (g)": { label: "Total Fat", unit: "g", indentValue: false },
  "Saturated Fat (g)": { label: "Saturated Fat", unit: "g", indentValue: true },
  "Total Carb (g)": { label: "Total Carb", unit: "g", indentValue: false },
  "Sugar (g)": { label: "Sugar", unit: "g", indentValue: true },
  "Protein (g)": { label: "Protein", unit: "g", indentValue: false },
  "Sodium (mg)": { label: "Sodium", unit: "mg", indentValue: false },
  "Weight (g)": { label: "Weight", unit: "g", indentValue: false },
} as const;

/**
 * The rows per 100 g. Each entry is the very object of the per-serving table, so a changed label,
 * unit or indent shows in both. Only the keys differ, by the suffix " (100g)". Weight has no entry
 * here.
 */
export const NUTRITION_UNITS_100G = {
  "Energy (Kcal) (100g)": NUTRITION_UNITS["Energy (Kcal)"],
  "Energy (kJ) (100g)": NUTRITION_UNITS["Energy (kJ)"],
  "Total Fat (g) (100g)": NUTRITION_UNITS["Total Fat (g)"],
  "Saturated Fat (g) (100g)": NUTRITION_UNITS["Saturated Fat (g)"],
  "Total Carb (g) (100g)": NUTRITION_UNITS["Total Carb (g)"],
  "Sugar (g) (100g)": NUTRITION_UNITS["Sugar (g)"],
  "Protein (g) (100g)": NUTRITION_UNITS["Protein (g)"],
  "Sodium (mg) (100g)": NUTRITION_UNITS["Sodium (mg)"],
} as const;

/**
 * `Object.keys` keeps the order in which the entries are written, so moving a row in the table
 * moves it in this list: "Energy (Kcal)" comes first, "Weight (g)" last.
 */
export const NUTRITION_ATTRIBUTES: readonly string[] = Object.keys(NUTRITION_UNITS);

/**
 * One shorter than `NUTRITION_ATTRIBUTES`, so the two lists can't be paired by index to the end.
 */
export const NUTRITION_ATTRIBUTES_100G: readonly string[] = Object.keys(NUTRITION_UNITS_100G);

export const NUTRITION_PROTEIN_KEY = "field5";

export const NUTRITION_STYLE_KEY = "field6";
