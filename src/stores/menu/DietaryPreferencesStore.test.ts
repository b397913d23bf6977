import { DietaryPreferencesStore, dietaryPreferencesStoreInitial } from "./DietaryPreferencesStore";

const openStore = () =>
  DietaryPreferencesStore.create({ ...dietaryPreferencesStoreInitial, noGluten: "YES" });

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
