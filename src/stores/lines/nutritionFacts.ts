/*
 * Turns the nutrition rows found for a line into the texts and tables of its sheet. Grades of all
 * foods are brought together for each allergen, and the lists of what the line contains, has
 * traces of or suits are drawn from them. Harm is stated from whatever is known so far; what the
 * line is free of or suitable for waits until the line is valid and all its food is known. While
 * it waits, a text for the gap gives the reason.
 */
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
import { optionsOf } from "./OrderOption";

type Allergen = (typeof CONTAINS_ATTRIBUTES)[number];
type Suitability = (typeof SUITABILITY_ATTRIBUTES)[number];

/**
 * The views for nutrition and energy have to be on the line before these, which read them through
 * `self`.
 */
type Line = OrderItemFields &
  ReturnType<typeof nutritionInformation> &
  ReturnType<typeof energy> & { readonly isValid: boolean };

/** Traces of these are too much already, though the menu may grade the food as suitable. */
const HARMFUL: Partial<Record<Suitability, readonly Allergen[]>> = {
  "Lactose Intolerants": ["Milk"],
  Coeliacs: ["Wheat"],
  "Nut Allergies": ["Peanuts", "Tree Nuts"],
};

const STILL_OPEN = "Once you've made all required choices, you'll see what this item doesn't contain.";
const UNKNOWN_FOOD =
  "We don't know everything about what you've chosen, so we can't say what it's free of. Please ask at the restaurant.";

/** What the product's sheet tells about energy, nutrition, allergens and suitability. */
export const nutritionFacts = (self: Line) => {
  /** One food that nobody has chosen or described yet may hold anything. */
  const isAllKnown = () => self.isValid && self.isAllFoodKnown;

  /** The highest grade that any food of the line has for an allergen counts. */
  const allergensGraded = (isMeant: (grade: number) => boolean) =>
    CONTAINS_ATTRIBUTES.filter((allergen) =>
      isMeant(Math.max(...self.allergenInformation.map((contains) => contains[allergen] ?? DIETARY.NO))),
    );
  // An allergen that no food grades counts as `DIETARY.NO` here, so it is no trace.
  const findTraces = () => allergensGraded((grade) => grade > DIETARY.NO && grade < DIETARY.YES);

  return {
    get formattedKilojoules(): string | undefined {
      // An energy of 0 gives undefined too, not a text.
      return self.kilojoulesValue ? kilojoulesFormatter(self.kilojoulesValue) : undefined;
    },
    // Reads `self` and not `this`, so it still works when it is taken off the item.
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
      return allergensGraded((grade) => grade >= DIETARY.YES);
    },
    get formattedContainsString(): string {
      return this.definitelyContains.join(", ");
    },
    get formattedTracesString(): string {
      return findTraces().join(", ");
    },
    get formattedDoesNotContainString(): string {
      const foods = isAllKnown() ? self.allergenInformation : [];
      // `every` is true for an empty list, so without this line a sheet that knows nothing would
      // claim to be free of all allergens.
      if (foods.length === 0) return "";
      // Asks for an explicit grade. An allergen that some food leaves ungraded isn't listed here,
      // though it isn't listed as present either.
      return CONTAINS_ATTRIBUTES.filter((name) =>
        foods.every((contains) => contains[name] === DIETARY.NO),
      ).join(", ");
    },

    get notSuitableFor(): string[] {
      const foods = self.suitabilityInformation;
      // One food graded 0 is enough, so this needn't wait for the rest. A missing grade is no
      // refusal.
      return SUITABILITY_ATTRIBUTES.filter((name) => foods.some((suits) => suits[name] === 0));
    },
    get formattedNotSuitableFor(): string {
      return this.notSuitableFor.join(", ");
    },
    get formattedSuitableFor(): string {
      const foods = isAllKnown() ? self.suitabilityInformation : [];
      if (foods.length === 0) return "";
      const present = [...this.definitelyContains, ...findTraces()];
      // A grade of 0.5 passes as suitable here, while 0 or none doesn't. The next step then takes
      // out those whom even a trace harms: Coeliacs at 0.5 goes once Wheat is present.
      return SUITABILITY_ATTRIBUTES.filter((name) => foods.every((suits) => suits[name]))
        .filter((name) => !HARMFUL[name]?.some((allergen) => present.includes(allergen)))
        .join(", ");
    },

    /** Why nothing is said of what the line is free of. */
    get allergenGap(): string {
      if (!self.isDietaryInformationShown || isAllKnown()) return "";
      // An invalid line is told to finish its choices first, even if some of its food is unknown
      // as well.
      return self.isValid ? UNKNOWN_FOOD : STILL_OPEN;
    },
    get dietaryDisclaimer(): string {
      const known = self.nutritionDataForOrderItemByKey("plus").flat();
      // Holds `false` when the nutrition data covers every side, which `filter(Boolean)` removes
      // below. The set keeps a sentence that several foods share from being repeated.
      const texts = [
        ...self.nutritionDataForOrderItemByKey("disclaimer"),
        optionsOf(self.sides).some(({ plu }) => !known.includes(plu)) &&
          NUTRITION_DISCLAIMER_MESSAGES.SIDE_CHOICE,
      ];
      return [...new Set(texts)].filter(Boolean).join(" ");
    },
  };
};
