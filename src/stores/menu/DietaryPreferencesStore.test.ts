/*
 * Checks how saving a form changes the dietary switches, and how a product's options are sorted by
 * what is switched on. Both tests begin with "No Gluten" on, which shows what happens to a field
 * that a form leaves out.
 */
import { DietaryPreferencesStore, dietaryPreferencesStoreInitial } from "./DietaryPreferencesStore";

const openStore = () =>
  DietaryPreferencesStore.create({ ...dietaryPreferencesStoreInitial, noGluten: "YES" });

// A list switches its field on if it holds "YES" anywhere, and an empty list switches it off.
test.each([
  { form: { vegan: ["NO", "YES"] }, list: ["Vegan", "No Gluten"] },
  { form: { noGluten: [] }, list: [] },
  { form: { noGluten: "NO", vegetarian: "YES" }, list: ["Vegetarian"] },
] as const)("saving $form leaves $list switched on", ({ form, list }) => {
  const store = openStore();
  store.saveDietaryPreferences(form);
  expect(store.dietaryPreferencesList).toEqual(list);
  store.clearDietaryPreferences();
  expect(store.dietaryPreferencesList).toEqual([]);
});

test("a product names the options that suit what is switched on", () => {
  const store = openStore();
  store.saveDietaryPreferences({ vegetarian: "YES", noDairy: "YES" });
  // A blank name is no option, so "No Dairy" ends up among the types without any.
  const product = {
    suitability: {
      vegetarian: { standardOptions: ["Haloumi", ""] },
      vegan: { standardOptions: ["Tofu"] },
      noDairy: { standardOptions: [""] },
      noGluten: { standardOptions: ["Lettuce Wrap"] },
    },
  };
  const dietaryPreferencesOptionsList = store.getDietaryPreferencesOptionsList(product);
  expect(store.getDietaryMessageTitle({ dietaryPreferencesOptionsList })).toBe("Vegetarian & No Gluten");
  expect(store.getDietaryPreferencesWithNoOptionsList(product)).toEqual(["No Dairy"]);
  // Vegan is off, so the tofu is left out; the lettuce wrap is too, as this list covers just
  // vegetarian and vegan options.
  expect(store.getOptionsList(product)).toEqual(["Haloumi"]);
});
