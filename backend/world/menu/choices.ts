/*
 * Defines the questions that dishes of the printed menu ask, as shared constants plus a few
 * builders for variants. Option lists such as the sides are written once and then filtered,
 * repriced or reused, so one edit reaches several questions. `createMenu` turns each question into
 * the API's form, builds ids from its key and the PLUs, and recognises some of these constants by
 * object identity, so dishes must hold the constants themselves and not copies. The constants are
 * built from top to bottom while the module loads, so a list has to stand above its users.
 */
import { type DishChoice, type DishOption, everyDiet } from "./Dish";

// Sides, drinks and dips bear the PLU under which the menu also sells them alone.

const bastings: DishOption[] = [
  { plu: "2000001", name: "Extra Hot", kilojoules: 110, suits: everyDiet },
  { plu: "2000002", name: "Hot", kilojoules: 110, suits: everyDiet },
  { plu: "2000003", name: "Mild", kilojoules: 105, suits: everyDiet, tags: ["Our Choice"] },
  { plu: "2000004", name: "Lemon & Herb", kilojoules: 95, suits: everyDiet },
  { plu: "2000005", name: "BBQ", kilojoules: 140, suits: ["VG", "V", "ND"], contains: ["Wheat", "Soy"] },
  { plu: "2000006", name: { au: "Plain-Grilled", nz: "Plain" }, kilojoules: 0, suits: everyDiet },
];

/** A basting for a whole dish. */
export const basting: DishChoice = {
  key: "basting",
  title: "Basting",
  picker: "basting",
  pick: [1, 1],
  options: bastings,
};

/** Two halves may taste differently. */
export function mixedBasting(title: string): DishChoice {
  // A new object with the same key, so a restaurant that lacks "basting" drops this question as
  // well, and one dish cannot ask both without their ids clashing. The options are still the
  // shared array.
  return { ...basting, title, pick: [1, 2] };
}

// A dish states its energy with the first bun and filling; the others carry only the difference.

/** What goes into a burger, wrap or pita, and its heat, unless the filling is grilled without. */
export const proteinAndHeat: DishChoice[] = [
  {
    key: "protein",
    title: "First, choose your protein",
    picker: "radio",
    pick: [1, 1],
    options: [
      { plu: "2000101", name: "Chicken Breast", suits: ["ND", "NG"] },
      { plu: "2000102", name: "Chicken Thigh", kilojoules: 120, suits: ["ND", "NG"], tags: ["Our Choice"] },
      {
        plu: "2000103",
        name: "Veggie Patty",
        kilojoules: 60,
        suits: ["VG", "V", "ND"],
        contains: ["Wheat", "Soy"],
        tags: ["New"],
      },
      {
        plu: "2000104",
        name: "Grilled Halloumi",
        price: 1_50,
        kilojoules: 240,
        suits: ["VG", "NG"],
        contains: ["Milk"],
        hidesBasting: true,
      },
    ],
  },
  { key: "basting", title: "Then, pick your heat", picker: "basting", pick: [0, 1], options: bastings },
];

/**
 * `pick` counts different options and `each` the units of one: all six may be taken, two of each,
 * which makes twelve units at most. A seventh option would need a higher limit before a guest
 * could take them all.
 */
export const extras: DishChoice = {
  key: "extras",
  title: "Extras",
  picker: "checkbox",
  pick: [0, 6],
  each: 2,
  options: [
    {
      plu: "2000201",
      name: "Cheese",
      price: 1_50,
      kilojoules: 320,
      picture: "cheese",
      suits: ["VG", "NG"],
      contains: ["Milk"],
    },
    { plu: "2000202", name: "Bacon", price: 2_50, kilojoules: 410, picture: "bacon", suits: ["ND", "NG"] },
    {
      plu: "2000203",
      name: "Avocado",
      price: 2_95,
      kilojoules: 380,
      picture: "avocado",
      suits: everyDiet,
    },
    {
      plu: "2000204",
      name: "Grilled Pineapple",
      price: 1_95,
      kilojoules: 130,
      picture: "pineapple",
      suits: everyDiet,
    },
    {
      plu: "2000205",
      name: "Caramelised Onion",
      price: 1_25,
      kilojoules: 150,
      picture: "onion",
      suits: everyDiet,
    },
    {
      plu: "2000206",
      name: "Extra Chicken",
      price: 4_50,
      kilojoules: 620,
      picture: "skewer",
      suits: ["ND", "NG"],
    },
  ],
};

/**
 * `createMenu` compares with this very object to keep these options out of the nutrition table. A
 * copy would put "No Lettuce" there as a food with zero kilojoules. Without `suits` the options
 * get no diet verdict, and without a price they cost nothing.
 */
export const removals: DishChoice = {
  key: "remove",
  title: "Remove items",
  picker: "checkbox",
  pick: [0, 4],
  options: [
    { plu: "2000301", name: "No Lettuce" },
    { plu: "2000302", name: "No Tomato" },
    { plu: "2000303", name: "No Mayonnaise" },
    { plu: "2000304", name: "No Onion" },
  ],
};

/**
 * The preselected PLU has to be among the options, since the default's id is made from it. That
 * bun states no kilojoules because the dish already includes them: the nutrition table subtracts
 * the preselected option's energy from the dish, which here is 0. The bun without wheat therefore
 * states only its extra 60.
 */
export const bun: DishChoice = {
  key: "style",
  title: "Style",
  picker: "radio",
  pick: [1, 1],
  preselected: "2000401",
  options: [
    { plu: "2000401", name: "Soft White Bun", suits: ["VG", "V", "ND"], contains: ["Wheat"] },
    { plu: "2000402", name: "Wholegrain Bun", suits: ["VG", "V", "ND"], contains: ["Wheat", "Sesame"] },
    {
      plu: "2000403",
      name: "Bun Without Wheat",
      price: 1_50,
      kilojoules: 60,
      suits: ["VG", "ND", "NG"],
      contains: ["Egg"],
    },
  ],
};

/**
 * Prices here are surcharges within a meal, and the other side lists derive from them. Large Chips
 * cost 2_50 more in a meal, 7_45 when added to a dish alone, and nothing extra among sides to
 * share. Giving a side a surcharge also removes it from the kids' choice.
 */
const includedSides: DishOption[] = [
  {
    plu: "1000701",
    name: "Regular Chips",
    kilojoules: 1_420,
    picture: "chips",
    suits: everyDiet,
    group: "Chips",
    size: "Regular",
  },
  {
    plu: "1000702",
    name: "Large Chips",
    price: 2_50,
    kilojoules: 2_480,
    picture: "chips",
    suits: everyDiet,
    group: "Chips",
    size: "Large",
  },
  {
    plu: "1000705",
    name: "Zesta-Zesta Rice",
    kilojoules: 980,
    picture: "rice",
    suits: everyDiet,
  },
  { plu: "1000707", name: "Coleslaw", kilojoules: 620, picture: "greens", suits: ["VG", "NG"] },
  {
    plu: "1000709",
    name: "Corn Cob",
    kilojoules: 540,
    picture: "corn",
    suits: ["VG", "NG"],
    tags: ["Our Choice"],
  },
  {
    plu: "1000711",
    name: "Sweet Potato Wedges",
    price: 1_50,
    kilojoules: 1_380,
    picture: "sweetPotato",
    suits: everyDiet,
  },
  {
    plu: "1000714",
    name: "Mashed Potato",
    price: 1_00,
    kilojoules: 890,
    picture: "potato",
    suits: ["VG", "NG"],
  },
];

/**
 * Surcharges again: the small cola is included in a meal and the 600ml one adds 1_20. `createMenu`
 * matches PLUs to find what is sold out or lacking and which drink gets the delivery discount, so
 * a PLU changed here must change there too.
 */
const includedDrinks: DishOption[] = [
  {
    plu: "1001101",
    name: "Cola 375ml",
    kilojoules: 670,
    picture: "softDrink",
    group: "Cola",
    size: "375ml",
    suits: everyDiet,
  },
  {
    plu: "1001102",
    name: "Cola 600ml",
    price: 1_20,
    kilojoules: 1_070,
    picture: "softDrink",
    suits: everyDiet,
    group: "Cola",
    size: "600ml",
  },
  { plu: "1001103", name: "Cola Without Sugar 375ml", kilojoules: 5, picture: "softDrink", suits: everyDiet },
  { plu: "1001105", name: "Lemonade 375ml", kilojoules: 640, picture: "softDrink", suits: everyDiet },
  {
    plu: "1001107",
    name: "Passionfruit Fizz 375ml",
    kilojoules: 690,
    picture: "softDrink",
    suits: everyDiet,
    tags: ["New"],
  },
  { plu: "1001109", name: "Still Water 600ml", kilojoules: 0, picture: "water", suits: everyDiet },
  {
    plu: "1001111",
    name: "Orange Juice 350ml",
    price: 1_00,
    kilojoules: 610,
    picture: "juice",
    suits: everyDiet,
  },
  {
    plu: "1001113",
    name: "Iced Peach Tea 500ml",
    price: 1_20,
    kilojoules: 420,
    picture: "icedTea",
    suits: everyDiet,
  },
];

/** What a dish alone and its meal ask in turn: the app moves from one to the other as they are answered. */
export const sideAndDrinkOfMeal: DishChoice[] = [
  { key: "side", title: "Pick a side", picker: "radio", pick: [1, 1], options: includedSides },
  { key: "drink", title: "Pick a drink", picker: "radio", pick: [1, 1], options: includedDrinks },
];

/**
 * Must keep the order of `sideAndDrinkOfMeal`: for the meal, `createProducts` finds a choice's
 * index in this list and takes the question at the same index there. A choice that is not in this
 * list stays as it is. Both are optional here, while the meal requires one of each.
 */
export const sideAndDrinkApart: DishChoice[] = [
  { key: "side", title: "Add a side", picker: "radio", pick: [0, 1], options: atPrice(4_95, includedSides) },
  {
    key: "drink",
    title: "Add a drink",
    picker: "radio",
    pick: [0, 1],
    options: atPrice(4_25, includedDrinks),
  },
];

/** One of the sides that come with a dish for several people. */
export function sideToShare(number: 1 | 2 | 3): DishChoice {
  // The number goes into the key so that several sides of one dish get separate ids. Only Regular
  // Chips are filtered out, as sides without a size pass the test. The spread makes copies, so
  // setting the price to 0 leaves the meal's surcharges alone.
  return {
    key: `side${number}`,
    title: `Side ${number}`,
    picker: "radio",
    pick: [1, 1],
    // The table gets the large one without asking.
    options: includedSides.filter((side) => side.size !== "Regular").map((side) => ({ ...side, price: 0 })),
  };
}

/**
 * Only sides without a surcharge remain: Regular Chips, rice, coleslaw and corn. The preselected
 * chips must stay free of one, or the default would point to an option that is gone. Their 1_420
 * kilojoules are subtracted from the dish in the nutrition table, so a dish with this question has
 * to state its energy with the chips included.
 */
export const kidsSideAndDrink: DishChoice[] = [
  {
    key: "side",
    title: "Pick a side",
    picker: "radio",
    pick: [1, 1],
    preselected: "1000701",
    options: includedSides.filter((side) => !side.price),
  },
  {
    key: "drink",
    title: "Pick a drink",
    picker: "radio",
    pick: [1, 1],
    options: [
      { plu: "1001115", name: "Apple Juice Box", kilojoules: 380, picture: "juice", suits: everyDiet },
      { plu: "1001117", name: "Milk", kilojoules: 540, picture: "milk", suits: ["VG", "NG"] },
      { plu: "1001109", name: "Still Water 600ml", kilojoules: 0, picture: "water", suits: everyDiet },
    ],
  },
];

/**
 * At least one dip and at most three of the four, one unit of each because `each` is absent. Where
 * the menu also sells a dip under its PLU, the nutrition table keeps the entry made from that
 * dish, not from this option.
 */
export const dips: DishChoice = {
  key: "dips",
  title: "Choose your dips",
  picker: "checkbox",
  pick: [1, 3],
  options: [
    { plu: "1000721", name: "Zesta-Zesta Mayo", kilojoules: 820, picture: "dip", suits: ["VG", "ND", "NG"] },
    {
      plu: "1000722",
      name: "Garlic Dip",
      kilojoules: 760,
      picture: "dip",
      suits: ["VG", "NG"],
      contains: ["Milk", "Egg"],
    },
    {
      plu: "1000723",
      name: "Smoky Capsicum Dip",
      kilojoules: 430,
      picture: "dip",
      suits: everyDiet,
    },
    { plu: "1000724", name: "Hummus", kilojoules: 510, picture: "dip", suits: everyDiet },
  ],
};

/**
 * One flavour is required and none is preselected, so the guest has to answer. With no default,
 * nothing is subtracted from the dish's energy in the nutrition table, and each flavour carries
 * its full kilojoules.
 */
export const iceCreamFlavour: DishChoice = {
  key: "flavour",
  title: "Flavour",
  picker: "radio",
  pick: [1, 1],
  options: [
    { plu: "2000501", name: "Vanilla", kilojoules: 780, suits: ["VG", "NG"], contains: ["Milk"] },
    { plu: "2000502", name: "Chocolate", kilojoules: 860, suits: ["VG", "NG"], contains: ["Milk", "Soy"] },
    { plu: "2000503", name: "Mango Sorbet", kilojoules: 520, suits: everyDiet },
  ],
};

/** The steps of a build-your-own dish; the last five are shown together. */
export const buildYourOwn: DishChoice[] = [
  bun,
  ...proteinAndHeat,
  checkboxes("cheese", "Cheese", 2, [
    {
      plu: "2000601",
      name: "Cheddar",
      price: 1_50,
      kilojoules: 320,
      picture: "cheese",
      suits: ["VG", "NG"],
      contains: ["Milk"],
    },
    {
      plu: "2000602",
      name: "Halloumi",
      price: 2_50,
      kilojoules: 430,
      picture: "cheese",
      suits: ["VG", "NG"],
      contains: ["Milk"],
    },
  ]),
  checkboxes("salad", "Salad items", 5, [
    { plu: "2000611", name: "Lettuce", kilojoules: 10, picture: "greens", suits: everyDiet },
    { plu: "2000612", name: "Tomato", kilojoules: 20, picture: "tomato", suits: everyDiet },
    { plu: "2000613", name: "Red Onion", kilojoules: 15, picture: "onion", suits: everyDiet },
    { plu: "2000614", name: "Cucumber", kilojoules: 10, picture: "cucumber", suits: everyDiet },
    {
      plu: "2000615",
      name: "Avocado",
      price: 2_95,
      kilojoules: 380,
      picture: "avocado",
      suits: everyDiet,
    },
  ]),
  checkboxes("sauce", "Sauces", 2, [
    {
      plu: "2000621",
      name: "Zesta-Zesta Mayo",
      kilojoules: 340,
      picture: "dip",
      suits: ["VG", "ND", "NG"],
      contains: ["Egg"],
    },
    {
      plu: "2000622",
      name: "Smoky BBQ Sauce",
      kilojoules: 150,
      picture: "dip",
      suits: ["VG", "V", "ND"],
      contains: ["Wheat", "Soy"],
    },
    {
      plu: "2000623",
      name: "Garlic Yoghurt",
      kilojoules: 120,
      picture: "dip",
      suits: ["VG", "NG"],
      contains: ["Milk"],
    },
  ]),
  checkboxes("extraMeat", "Extra Protein", 2, [
    {
      plu: "2000631",
      name: "Extra Chicken",
      price: 4_50,
      kilojoules: 620,
      picture: "skewer",
      suits: ["ND", "NG"],
    },
    { plu: "2000632", name: "Bacon", price: 2_50, kilojoules: 410, picture: "bacon", suits: ["ND", "NG"] },
  ]),
  checkboxes("cooked", "Cooked items", 3, [
    {
      plu: "2000641",
      name: "Caramelised Onion",
      price: 1_25,
      kilojoules: 150,
      picture: "onion",
      suits: everyDiet,
    },
    {
      plu: "2000642",
      name: "Grilled Pineapple",
      price: 1_95,
      kilojoules: 130,
      picture: "pineapple",
      suits: everyDiet,
    },
    {
      plu: "2000643",
      name: "Fried Egg",
      price: 2_00,
      kilojoules: 390,
      picture: "eggs",
      suits: ["VG", "ND", "NG"],
      contains: ["Egg"],
    },
  ]),
];

/**
 * A question that may be skipped, with up to two units of each option. `most` limits the different
 * options, not the units: "Cheese" with 2 allows two cheddars and two halloumis. The key must be
 * unique within the dish, as ids are built from it.
 */
function checkboxes(key: string, title: string, most: number, options: DishOption[]): DishChoice {
  return { key, title, picker: "checkbox", pick: [0, most], each: 2, options };
}

/**
 * Turns surcharges into full prices. It is called further up while the module loads, which works
 * because function declarations are hoisted; a `const` arrow function here would throw.
 */
function atPrice(price: number, options: DishOption[]): DishOption[] {
  // A missing surcharge counts as 0: at 4_25 the small cola costs 4_25 and the 600ml one 4_25 +
  // 1_20 = 5_45. Each option is copied, because the meal's questions use the same objects and must
  // keep the bare surcharge.
  return options.map((option) => ({ ...option, price: price + (option.price ?? 0) }));
}
