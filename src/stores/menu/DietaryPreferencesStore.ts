import { types } from "mobx-state-tree";
import { DIETARY_STATUS, type DietaryType } from "@/constants";
import { DIETARY_FIELDS, type DietaryField, dietaryTypes } from "./suitability";

type Preference = "NO" | "YES";

/** A check box of the dietary sheet gives a list, which holds "YES" while it is ticked. */
type PreferencesForm = Partial<Record<DietaryField, Preference | readonly string[]>>;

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
  .actions((self) => ({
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
