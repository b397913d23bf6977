import { getEnv, types } from "mobx-state-tree";
import { DIETARY_STATUS, type DietaryType } from "@/constants";
import type { StoreEnvironment } from "../environment";
import { DIETARY_FIELDS, type DietaryField, dietaryTypes, type Suitability } from "./suitability";

type Preference = "NO" | "YES";

/** A check box of the dietary sheet gives a list, which holds "YES" while it is ticked. */
type PreferencesForm = Partial<Record<DietaryField, Preference | readonly string[]>>;

type SuitableProduct = { readonly suitability: Suitability };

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
    /** The switched-on types that the product suits with one of its standard options. */
    getDietaryPreferencesOptionsList(product: SuitableProduct): DietaryType[] {
      return self.dietaryPreferencesList.filter((type) => standardOptions(product, type).length > 0);
    },
    getDietaryPreferencesWithNoOptionsList(product: SuitableProduct): DietaryType[] {
      return self.dietaryPreferencesList.filter((type) => standardOptions(product, type).length === 0);
    },
    /** The proteins for vegetarians, and those for vegans. */
    getListOfProteinOptions({ suitability }: SuitableProduct): (readonly string[])[] {
      return (["vegetarian", "vegan"] as const).map((field) =>
        self[field] === "YES" ? (suitability[field]?.standardOptions ?? []) : [],
      );
    },
    getDietaryMessageTitle(holder: {
      readonly dietaryPreferencesOptionsList: readonly DietaryType[];
    }): string | readonly DietaryType[] {
      const types = holder.dietaryPreferencesOptionsList;
      return types.length > 1 ? types.join(" & ") : types;
    },
  }))
  .views((self) => ({
    getOptionsList(product: SuitableProduct): string[] {
      return self.getListOfProteinOptions(product).flat().filter(Boolean);
    },
  }))
  .actions((self) => ({
    /** Fields left out stay as they are. */
    saveDietaryPreferences(form: PreferencesForm) {
      for (const field of Object.values(DIETARY_FIELDS)) {
        const value = form[field] ?? self[field];
        self[field] = typeof value === "string" ? value : value.includes("YES") ? "YES" : "NO";
      }
    },
    setSavedDietaryPreferences(saved: Partial<Record<DietaryField, Preference>>) {
      try {
        Object.assign(self, saved);
      } catch (error) {
        getEnv<StoreEnvironment>(self).logger.error(
          "Error applying saved dietary preferences from local storage",
          { error },
        );
      }
    },
  }))
  .actions((self) => ({
    clearDietaryPreferences() {
      self.saveDietaryPreferences(NO_PREFERENCES);
    },
  }));

function standardOptions({ suitability }: SuitableProduct, type: DietaryType): string[] {
  return (suitability[DIETARY_FIELDS[type]]?.standardOptions ?? []).filter(Boolean);
}
