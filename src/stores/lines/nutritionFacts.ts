import {
  CONTAINS_ATTRIBUTES,
  DIETARY,
  NUTRITION_DISCLAIMER_MESSAGES,
  SUITABILITY_ATTRIBUTES,
} from "@/constants";
import { kilojoulesFormatter } from "@/formatters";
import type { energy } from "./energy";
import type { nutritionInformation } from "./nutritionInformation";
import {
  isWeightRow,
  type NutritionPanelRow,
  type NutritionRow,
  type NutritionUnits,
  nutritionPanel,
  totalRow,
} from "./nutritionPanel";
import type { OrderItemFields } from "./OrderItemFields";

type Line = OrderItemFields & ReturnType<typeof nutritionInformation> & ReturnType<typeof energy>;

/** What the product's sheet tells about energy, nutrition, allergens and suitability. */
export const nutritionFacts = (self: Line) => {
  /** The highest grade that any food of the line has for an allergen counts. */
  const allergensGraded = (grade: number) =>
    CONTAINS_ATTRIBUTES.filter((allergen) => {
      const grades = self.allergenInformation.flatMap((contains) => contains[allergen] ?? []);
      return Math.max(...grades) === grade;
    });

  return {
    get formattedKilojoules(): string | undefined {
      return self.kilojoulesValue ? kilojoulesFormatter(self.kilojoulesValue) : undefined;
    },
    formatNutritionValues(units: NutritionUnits): NutritionRow[] {
      return Object.entries(units).map(([name, unit]) => totalRow(self.nutritionInformation, name, unit));
    },
    /** Empty when nothing is known. */
    get formattedNutrition(): NutritionPanelRow[] {
      return nutritionPanel(self.nutritionInformation);
    },
    get formattedNutritionWeight(): NutritionPanelRow["serving"] | undefined {
      return nutritionPanel(self.nutritionInformation).find(isWeightRow)?.serving;
    },

    get showAllergenInfo(): boolean {
      return self.nutritionDataForOrderItemByKey("showAllergens").some((isShown) => isShown);
    },
    get definitelyContains(): string[] {
      return allergensGraded(DIETARY.YES);
    },
    get formattedContainsString(): string {
      return this.definitelyContains.join(", ");
    },
    get formattedTracesString(): string {
      return allergensGraded(DIETARY.PARTIAL).join(", ");
    },
    get formattedDoesNotContainString(): string {
      return allergensGraded(DIETARY.NO).join(", ");
    },

    get notSuitableFor(): string[] {
      const foods = self.suitabilityInformation;
      return SUITABILITY_ATTRIBUTES.filter((name) => foods.some((suits) => suits[name] === 0));
    },
    get formattedNotSuitableFor(): string {
      return this.notSuitableFor.join(", ");
    },
    get formattedSuitableFor(): string {
      const foods = self.suitabilityInformation;
      if (foods.length === 0) return "";
      return SUITABILITY_ATTRIBUTES.filter((name) => foods.every((suits) => suits[name])).join(", ");
    },

    get dietaryDisclaimer(): string {
      const texts = [
        ...self.nutritionDataForOrderItemByKey("disclaimer"),
        self.hasSide && NUTRITION_DISCLAIMER_MESSAGES.SIDE_CHOICE,
      ];
      return [...new Set(texts)].filter(Boolean).join(" ");
    },
  };
};
