/*
 * Checks what a line tells about energy, allergens and nutrition, all through the item that the
 * builder makes from picks, flags and a menu with its nutrition table. One burger and two options
 * serve throughout, and the table's figures differ from the menu's so that a sum shows where it
 * came from. The allergen tests keep two kinds of statement apart: harm is told as soon as one
 * food has it, but freedom from something only once all food is known.
 */
import { aChoiceRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { anOrderItem } from "../../../testing/builders/orders";
import type { NutritionTable } from "../menu/nutrition";
import type { ProductRecord } from "../menu/Product";
import type { OrderItemSnapshot } from "./OrderItemFields";

/**
 * Energy, suitability and what a food is free of are expected only with these. The tests of the
 * nutrition panel do without them.
 */
const flags = { "nutritional-data": true, "allergen-information": true };

/**
 * `rest` comes last, so a test can replace the whole `nutrition` object and not just add to the
 * food.
 */
function aFood(kilojoules: number, rest: object = {}) {
  return { showNutrition: true, nutrition: { "Energy (kJ)": kilojoules }, ...rest };
}

/**
 * The menu's 1400 differs from the 1450 of the table, so a sum tells which of the two was used.
 */
const chips = anOptionRecord({ id: "chips", plu: "2001", kilojoules: 1400 });
/**
 * Has no row in any table here, so its energy can come only from the menu, and it serves as the
 * food that nobody has described.
 */
const cheese = anOptionRecord({ id: "cheese", plu: "3001", kilojoules: 300 });
/**
 * The same cheese stands under two titles, because the title decides how it is counted: once under
 * Extras for an ordinary burger, but as often as it is picked under Cheese for one that the guests
 * built.
 */
const choices = [
  aChoiceRecord({ name: "Pick a side", options: [chips] }),
  aChoiceRecord({ name: "Extras", options: [cheese] }),
  aChoiceRecord({ name: "Cheese", options: [cheese] }),
];
const burger = aProductRecord({ id: "PICK_UP-274-1001", kilojoules: 2000, choices });

describe("the energy of two", () => {
  const twoCheeses = [{ option: "cheese", quantity: 2 }];
  const side = [{ option: "chips" }];

  type EnergyCase = {
    of: string;
    product?: Partial<ProductRecord>;
    picks: OrderItemSnapshot["choices"];
    nutrition?: NutritionTable;
    /**
     * The energy of one, written as a sum to show its parts. The test doubles it for the line's
     * quantity of two.
     */
    each: number;
  };

  // With the table, a row for the pair replaces both single rows (3500, not 2100 + 1450), and an
  // empty row counts as none, so the menu's 2000 stays. The ice cream's flavour stands for the
  // whole product: 1450 counts once, and the product's own 2100 not at all.
  test.each<EnergyCase>([
    {
      of: "burgers as the menu states it, with an extra once",
      picks: { Extras: twoCheeses },
      each: 2000 + 300,
    },
    { of: "burgers whose sides the menu leaves out", picks: { "Pick a side": side }, each: 2000 },
    {
      of: "burgers and sides that the table knows",
      picks: { "Pick a side": side },
      nutrition: { "1001": aFood(2100), "2001": aFood(1450) },
      each: 2100 + 1450,
    },
    {
      of: "burgers of which the table knows only the side",
      picks: { "Pick a side": side },
      nutrition: { "2001": aFood(1450) },
      each: 2000 + 1450,
    },
    {
      of: "burgers whose row in the table is empty",
      picks: { "Pick a side": side },
      nutrition: { "1001": { showNutrition: true, nutrition: {} }, "2001": aFood(1450) },
      each: 2000 + 1450,
    },
    {
      of: "burgers that the table knows together with the side",
      picks: { "Pick a side": side },
      nutrition: { "1001:2001": aFood(3500) },
      each: 3500,
    },
    {
      of: "meals that the table knows by their burger",
      product: {
        modifier: "MEAL",
        otherSizes: ["PICK_UP-274-1001", "PICK_UP-274-1002"],
        id: "PICK_UP-274-1002",
      },
      picks: { "Pick a side": side },
      nutrition: { "1001": aFood(2100), "2001": aFood(1450) },
      each: 2100 + 1450,
    },
    {
      of: "burgers that the guests built, with every extra",
      product: { byoType: "burger" },
      picks: { Cheese: twoCheeses },
      each: 2000 + 2 * 300,
    },
    {
      of: "ice creams, which the table knows by flavour",
      product: { choices: [aChoiceRecord({ name: "Flavour", options: [chips] })], kilojoules: 1450 },
      picks: { Flavour: side },
      nutrition: { "1001": aFood(2100), "2001": aFood(1450) },
      each: 1450,
    },
  ])("$of", ({ product, picks, nutrition, each }) => {
    // The plain burger is there for the meal, which names it among its other sizes and takes the
    // 2100 from its row.
    const products = [{ ...burger, ...product }, burger];
    const orderItem = anOrderItem({ quantity: 2, choices: picks }, { flags, menu: { products, nutrition } });
    expect(orderItem.kilojoulesValue).toBe(2 * each);
  });

  test("is hidden with all energy", () => {
    expect(anOrderItem().kilojoulesValue).toBeUndefined();
    expect(anOrderItem().formattedKilojoules).toBeUndefined();
  });
});

describe("the allergen sheet", () => {
  // The two foods disagree on purpose: Milk is graded above 0 only in the chips, Egg only in the
  // burger, and Vegan is refused by the burger alone. Both carry the same disclaimer, which is to
  // appear once.
  const nutrition = {
    "1001": aFood(2000, {
      showAllergens: true,
      contains: { Wheat: 1, Milk: 0, Egg: 0.5, Fish: 0 },
      suitability: { Vegan: 0, Vegetarian: 1, Coeliacs: 0.5 },
      disclaimer: "Fried in one oil.",
    }),
    "2001": aFood(1400, {
      contains: { Wheat: 0.5, Milk: 0.5, Egg: 0, Fish: 0 },
      suitability: { Vegan: 1, Vegetarian: 1, Coeliacs: 0.5 },
      disclaimer: "Fried in one oil.",
    }),
  };
  const line = { choices: { "Pick a side": [{ option: "chips" }] } };
  // No table here has a row for it, which must not matter, as it stands for something taken away.
  const withoutOnion = anOptionRecord({ id: "onion", plu: "4001", name: "No Onion" });
  const sauce = anOptionRecord({ id: "sauce", plu: "", name: "Secret Sauce" });
  const withoutSauce = anOptionRecord({ id: "noSauce", plu: "", name: "No Sauce" });
  // The side is required, but nothing has to be removed: with a minimum of 0, a line without such
  // a pick is still valid.
  const products = [
    {
      ...burger,
      choices: [
        aChoiceRecord({ options: [chips, cheese, sauce] }),
        aChoiceRecord({ name: "Remove items", minimumOptionLimit: 0, options: [withoutOnion, withoutSauce] }),
      ],
    },
  ];

  test("goes by the worst of what is in the line", () => {
    // Wheat takes the burger's 1 over the chips' 0.5, while Milk and Egg reach 0.5 at most and so
    // are traces. Coeliacs, at 0.5 in both foods, appears in neither list: no food refuses it, but
    // the wheat rules it out as suitable.
    expect(anOrderItem(line, { flags, menu: { products, nutrition } })).toMatchObject({
      showAllergenInfo: true,
      formattedContainsString: "Wheat",
      formattedTracesString: "Milk, Egg",
      formattedDoesNotContainString: "Fish",
      formattedNotSuitableFor: "Vegan",
      formattedSuitableFor: "Vegetarian",
      allergenGap: "",
      dietaryDisclaimer: "Fried in one oil.",
    });
  });

  test("has nothing to ask about what is left out", () => {
    const choices = { ...line.choices, "Remove items": [{ option: "onion" }] };
    const orderItem = anOrderItem({ choices }, { flags, menu: { products, nutrition } });
    expect(orderItem).toMatchObject({ formattedDoesNotContainString: "Fish", allergenGap: "" });
  });

  test.each([
    { before: "the side is chosen", choices: {}, gap: /^Once you've made all required choices/ },
    {
      before: "anybody has described the side",
      choices: { "Pick a side": [{ option: "cheese" }] },
      gap: /^We don't know everything/,
    },
    {
      before: "a PLU tells the side from what is left out",
      choices: { "Pick a side": [{ option: "sauce" }] },
      gap: /^We don't know everything/,
    },
  ])("doesn't say what the item is free of before $before", ({ choices, gap }) => {
    // What the burger's row says of harm stays: Wheat, Egg and Vegan. Milk is no trace here, since
    // that came from the chips, and Fish is held back although the burger is graded 0 for it.
    expect(anOrderItem({ choices }, { flags, menu: { products, nutrition } })).toMatchObject({
      formattedContainsString: "Wheat",
      formattedTracesString: "Egg",
      formattedDoesNotContainString: "",
      formattedSuitableFor: "",
      formattedNotSuitableFor: "Vegan",
      allergenGap: expect.stringMatching(gap),
    });
  });

  // Anything strictly between 0 and 1 is a trace, near either end. The food's own grade for Nut
  // Allergies is 0.5 throughout, so it is the nuts alone that decide whether it is listed as
  // suitable.
  test.each([
    { grade: 0.25, contains: "", traces: "Tree Nuts", suits: "Vegan" },
    { grade: 0.75, contains: "", traces: "Tree Nuts", suits: "Vegan" },
    { grade: 1, contains: "Tree Nuts", traces: "", suits: "Vegan" },
    { grade: 0, contains: "", traces: "", suits: "Nut Allergies, Vegan" },
  ])("tells of nuts graded $grade whoever has to avoid them", ({ grade, contains, traces, suits }) => {
    const food = aFood(2000, {
      contains: { "Tree Nuts": grade },
      suitability: { "Nut Allergies": 0.5, Vegan: 1 },
    });
    // Without choices the line is valid as it is, and the burger is its only food.
    const menu = { products: [{ ...burger, choices: [] }], nutrition: { "1001": food } };
    expect(anOrderItem({}, { flags, menu })).toMatchObject({
      formattedContainsString: contains,
      formattedTracesString: traces,
      formattedSuitableFor: suits,
    });
  });

  test("says nothing of a food that nobody has graded", () => {
    // Null in place of the grades must neither throw nor be read as free of everything.
    const food = aFood(2000, { contains: null, suitability: null });
    const menu = { products: [{ ...burger, choices: [] }], nutrition: { "1001": food } };
    expect(anOrderItem({}, { flags, menu })).toMatchObject({
      formattedContainsString: "",
      formattedDoesNotContainString: "",
      formattedNotSuitableFor: "",
      formattedSuitableFor: "",
    });
  });

  test("promises nothing without the flag", () => {
    // Warnings don't depend on the flags, but promises do. The gap is empty too, as there is no
    // missing statement to explain.
    expect(anOrderItem(line, { menu: { products, nutrition } })).toMatchObject({
      formattedContainsString: "Wheat",
      formattedTracesString: "Milk, Egg",
      formattedDoesNotContainString: "",
      formattedNotSuitableFor: "",
      formattedSuitableFor: "",
      allergenGap: "",
    });
  });
});

describe("the nutrition panel", () => {
  const nutrition = {
    "1001": aFood(2000, {
      nutrition: { "Sugar (g)": 12.34, "Sugar (g) (100g)": 4, "Weight (g)": 300 },
    }),
    "2001": aFood(1400, { nutrition: { "Sugar (g)": 1, "Sugar (g) (100g)": 1, "Weight (g)": 100 } }),
  };

  test("adds up the servings, and mixes what 100 g of each hold", () => {
    // Sugar per serving is 12.34 + 1 = 13.34, shown as 13.3. Per 100 g the foods count by weight:
    // (4 × 300 + 1 × 100) / 400 = 3.25, shown as 3.3, where a plain mean would give 2.5.
    const line = { choices: { "Pick a side": [{ option: "chips" }] } };
    const { formatNutritionValues, formattedNutrition, formattedNutritionWeight } = anOrderItem(line, {
      menu: { products: [burger], nutrition },
    });
    const sugar = { label: "Sugar", unit: "g", indentValue: true } as const;
    // There are nine rows although the table states just sugar and weight, so nutrients without a
    // figure have a row as well.
    expect(formattedNutrition).toHaveLength(9);
    expect(formattedNutrition).toContainEqual({
      serving: { ...sugar, value: "13.3" },
      per100g: { ...sugar, value: "3.3" },
    });
    expect(formattedNutrition.at(-1)).toMatchObject({ serving: { value: "400" }, per100g: { value: "100" } });
    expect(formattedNutritionWeight?.value).toBe("400");
    // Units passed in by hand are merely added up, even for a column per 100 g: 4 + 1 = 5.
    expect(formatNutritionValues({ "Sugar (g) (100g)": sugar })).toEqual([{ ...sugar, value: "5" }]);
  });

  test("is empty where nothing is known", () => {
    expect(anOrderItem().formattedNutrition).toEqual([]);
    // A nutrient that is listed without a value counts as unknown, so it doesn't bring up a panel
    // of empty rows.
    const unstated = { "1001": { showNutrition: true, nutrition: { "Sugar (g)": undefined } } };
    const menu = { products: [burger], nutrition: unstated };
    expect(anOrderItem({}, { menu }).formattedNutrition).toEqual([]);
  });
});
