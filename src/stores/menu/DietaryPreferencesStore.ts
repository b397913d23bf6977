import { applySnapshot, getEnv, getSnapshot, types } from "mobx-state-tree";
import { DIETARY_STATUS, DIETARY_TYPES, type DietaryType } from "@/constants";
import type { StoreEnvironment } from "../environment";
import { DIETARY_FIELDS, type DietaryField, dietaryTypes, type ProductSuitability } from "./suitability";

type Preference = "NO" | "YES";

/** A check box of the dietary sheet gives a list, which holds "YES" while it is ticked. */
type PreferencesForm = Partial<Record<DietaryField, Preference | readonly string[]>>;

type Graded = { readonly suitability: ProductSuitability };

const preference = types.enumeration<Preference>([DIETARY_STATUS.NO, DIETARY_STATUS.YES]);

const NO_PREFERENCES: Record<DietaryField, Preference> = {
  vegetarian: "NO",
  vegan: "NO",
  noDairy: "NO",
  noGluten: "NO",
};

export const dietaryPreferencesStoreInitial = NO_PREFERENCES;

/** What the guest doesn't eat. It filters the menu and the options until the app stops, whoever is signed in. */
export const DietaryPreferencesStore = types
  .model("DietaryPreferences", {
    vegetarian: preference,
    vegan: preference,
    noDairy: preference,
    noGluten: preference,
  })
  .views((self) => ({
    get dietaryPreferencesList(): DietaryType[] {
      return dietaryTypes.filter((type) => self[DIETARY_FIELDS[type]] === "YES");
    },
  }))
  .views((self) => ({
    /** The chosen types for which the product names options that suit. */
    getDietaryPreferencesOptionsList(product: Graded): DietaryType[] {
      return self.dietaryPreferencesList.filter((type) => standardOptionsOf(product, type).some(Boolean));
    },
    getDietaryPreferencesWithNoOptionsList(product: Graded): DietaryType[] {
      return self.dietaryPreferencesList.filter((type) => !standardOptionsOf(product, type).some(Boolean));
    },
    /** The options for a vegetarian, then those for a vegan; none for what the guest isn't. */
    getListOfProteinOptions(product: Graded): (readonly string[])[] {
      return [DIETARY_TYPES.VEGETARIAN, DIETARY_TYPES.VEGAN].map((type) =>
        self.dietaryPreferencesList.includes(type) ? standardOptionsOf(product, type) : [],
      );
    },
    /** Several types are one text; one, or none, stays a list. */
    getDietaryMessageTitle(holder: {
      dietaryPreferencesOptionsList: readonly string[];
    }): string | readonly string[] {
      const labels = holder.dietaryPreferencesOptionsList;
      return labels.length > 1 ? labels.join(" & ") : labels;
    },
  }))
  .views((self) => ({
    getOptionsList(product: Graded): string[] {
      return self.getListOfProteinOptions(product).flat().filter(Boolean);
    },
  }))
  .actions((self) => ({
    /** For values from outside the app: what doesn't fit is logged. */
    setSavedDietaryPreferences(values: Partial<Record<DietaryField, Preference>>) {
      try {
        applySnapshot(self, { ...getSnapshot(self), ...values });
      } catch (error) {
        const { logger } = getEnv<StoreEnvironment>(self);
        logger.error("Error applying saved dietary preferences from local storage", { error });
      }
    },
    /** Fields left out stay as they are. */
    saveDietaryPreferences(form: PreferencesForm) {
      for (const field of Object.values(DIETARY_FIELDS)) {
        const value = form[field] ?? self[field];
        self[field] = typeof value === "string" ? value : value.includes("YES") ? "YES" : "NO";
      }
    },
  }))
  .actions((self) => ({
    clearDietaryPreferences() {
      self.saveDietaryPreferences(NO_PREFERENCES);
    },
  }));

function standardOptionsOf({ suitability }: Graded, type: DietaryType): readonly string[] {
  return suitability[DIETARY_FIELDS[type]]?.standardOptions ?? [];
}
