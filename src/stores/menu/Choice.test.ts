/*
 * Checks how a choice names itself, finds the counterpart of another product's option and turns
 * its options into picker rows. Most tests build a choice from a record alone, with builders
 * filling in the fields they leave out. The dietary test needs a whole menu opened with the app's
 * stores, because a choice reaches the guest's preferences through its menu.
 */
import { aChoiceRecord, aMenu, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestApp } from "../../../testing/openTestApp";
import { Choice, type ChoiceRecord } from "./Choice";
import type { OptionRecord } from "./Option";

const aChoice = (record: Partial<ChoiceRecord> = {}) => new Choice(aChoiceRecord(record));

// Titles are looked up whatever their case, as "extra" shows. An unknown title stays as it is, and
// still counts as a side if it contains "side".
test.each([
  { title: "PICK A DRINK", canonicalName: "DRINK", isSide: false },
  { title: "extra", canonicalName: "ADD", isSide: false },
  { title: "Sides 2", canonicalName: "SIDE_2", isSide: true },
  { title: "Choose your Sides", canonicalName: "Choose your Sides", isSide: true },
  { title: "Chicken Basting", canonicalName: "Chicken Basting", isSide: false },
])('a choice titled "$title" is known as $canonicalName', ({ title, ...known }) => {
  expect(aChoice({ name: title })).toMatchObject(known);
});

// PLU 2 is shared: "Large Salad" picks by name among the two, while "Chips" matches neither and
// gets the first, the salad. PLU 9 is unknown, so the name decides among all options. An empty PLU
// must not match other empty ones, or "Rice" would find "Hot".
test.each([
  { wanted: { plu: "2", name: "Chips" }, found: "salad" },
  { wanted: { plu: "9", name: "Chips" }, found: "chips" },
  { wanted: { plu: "9", name: "Rice" }, found: undefined },
  { wanted: { plu: "2", name: "Large Salad" }, found: "largeSalad" },
  { wanted: { plu: "", name: "Mild" }, found: "mild" },
  { wanted: { plu: "", name: "Rice" }, found: undefined },
])("the counterpart of $wanted is $found: by PLU where that tells, else by name", ({ wanted, found }) => {
  const options = [
    anOptionRecord({ id: "chips", plu: "1", name: "Chips" }),
    anOptionRecord({ id: "salad", plu: "2", name: "Salad" }),
    anOptionRecord({ id: "largeSalad", plu: "2", name: "Large Salad" }),
    anOptionRecord({ id: "hot", plu: "", name: "Hot" }),
    anOptionRecord({ id: "mild", plu: "", name: "Mild" }),
  ];
  expect(aChoice({ options }).correspondingOption(wanted)?.id).toBe(found);
});

test("the meal picker offers the sizes of a side as one row, which is open while one of them is", () => {
  const free = { cents: 0, points: 0 };
  const sizeOf = (id: string, record: Partial<OptionRecord>) =>
    anOptionRecord({ id, name: `${id} chips`, size: id, groupName: "Chips", ...record });
  // Six records give three rows: the second "salad" is dropped for its repeated id, and the three
  // sizes of chips become one row.
  const choice = aChoice({
    options: [
      sizeOf("Regular", { isAvailable: false, prices: free }),
      sizeOf("Large", {}),
      anOptionRecord({ id: "salad", name: " Salad " }),
      anOptionRecord({ id: "salad", name: "Salad again" }),
      anOptionRecord({ id: "rice", name: "Rice", isAvailable: false, prices: free }),
      sizeOf("Family", { size: null }),
    ],
  });

  // Regular is sold out, yet its row stays open because Large can be had. Rice has no other size
  // to open it.
  expect(choice.optionsForMealPicker).toMatchObject([
    { value: "Regular", label: "Regular", groupName: "Chips", text: null, price: null, disabled: false },
    { value: "salad", text: "+ $2.50", price: "$2.50", disabled: false },
    { value: "rice", text: null, disabled: true },
  ]);
  // Inside the group each size keeps its own state, so Regular is still disabled here. Family has
  // no size and falls back to its name.
  expect(choice.optionsForMealPicker[0]?.otherSizes).toMatchObject([
    { value: "Regular", disabled: true },
    { value: "Large", label: "Large", price: "$2.50", disabled: false },
    { value: "Family", label: "Family chips" },
  ]);
  expect(choice.getOptionIdsToGroupNames(["Large", "salad"])).toEqual(["Chips", "salad"]);
  // The plain picker doesn't group, so the salad comes third, after Regular and Large.
  expect(choice.optionsForPicker[2]).toMatchObject({ label: "Salad", text: "+ $2.50", tags: [] });
});

test("pickers disable what the guest doesn't eat, and say that clearing the filter would help", async () => {
  const { stores } = await openTestApp();
  // An option is unsuitable if its range isn't empty and every grade in it is too low. So 0.5
  // saves the tofu, and an empty range rules nothing out.
  const options = [
    anOptionRecord({ id: "beef", suitability: { vegan: { range: [0] }, vegetarian: { range: [0] } } }),
    anOptionRecord({ id: "tofu", suitability: { vegan: { range: [0, 0.5] } } }),
    anOptionRecord({ id: "unknown", suitability: { vegan: { range: [] } } }),
    anOptionRecord({ id: "sold out", isAvailable: false }),
  ];
  const menu = aMenu({ products: [aProductRecord({ choices: [aChoiceRecord({ options })] })] }, stores);
  const choice = menu.products[0]?.choices[0];
  const disabled = () =>
    choice?.optionsForPicker.flatMap((row) => (row.disabled ? [[row.value, row.obstacle]] : []));

  expect(disabled()).toEqual([["sold out", "Sold Out"]]);
  // A sold-out option doesn't count, since clearing the filter wouldn't bring it back.
  expect(choice?.hasDisabledOptions).toBe(false);

  stores.DietaryPreferencesStore.saveDietaryPreferences({ vegan: "YES" });
  expect(disabled()).toEqual([
    ["beef", "Not vegan"],
    ["sold out", "Sold Out"],
  ]);
  expect(choice?.hasDisabledOptions).toBe(true);
});
