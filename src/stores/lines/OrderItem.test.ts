import { aChoiceRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { anOrderItem } from "../../../testing/builders/orders";

/** A burger for 1290 cents, with a cheese for 150. */
const extras = aChoiceRecord({
  name: "Extras",
  minimumOptionLimit: 0,
  options: [anOptionRecord({ id: "cheese", prices: { cents: 150, points: 15 }, points: 2 })],
});
const menu = { products: [aProductRecord({ points: 13, choices: [extras] })] };

test.each([
  { picks: "nothing", choices: {}, cents: 1290 },
  { picks: "a cheese twice", choices: { Extras: [{ option: "cheese", quantity: 2 }] }, cents: 1590 },
  { picks: "a cheese taken back", choices: { Extras: [{ option: "cheese", quantity: 0 }] }, cents: 1290 },
  { picks: "a cheese in the wrong place", choices: { Dips: [{ option: "cheese" }] }, cents: 1290 },
  { picks: "what has left the menu", choices: { Extras: [{ option: "egg" }] }, cents: 1290 },
])("two burgers, each with $picks, cost twice $cents", ({ choices, cents }) => {
  const { totals } = anOrderItem({ quantity: 2, choices }, { menu });
  expect(totals).toEqual({ cents: 2 * cents, points: (2 * cents) / 10 });
});

test("every pick earns points, wherever it stands", () => {
  const choices = { Dips: [{ option: "cheese", quantity: 3 }] };
  expect(anOrderItem({ quantity: 2, choices }, { menu }).points).toBe(2 * (13 + 3 * 2));
});

test.each([
  { line: { choices: { Extras: [{ option: "cheese" }] } }, isOnMenu: true, cents: 1440 },
  { line: { choices: { Extras: [{ option: "cheese" }, { option: "egg" }] } }, isOnMenu: false, cents: 1440 },
  { line: { product: "PICK_UP-274-1" }, isOnMenu: false, cents: 0 },
])("a line that lacks something tells so and costs what is left: $line", ({ line, isOnMenu, cents }) => {
  const orderItem = anOrderItem(line, { menu });
  expect(orderItem.isOnMenu).toBe(isOnMenu);
  expect(orderItem.totals.cents).toBe(cents);
});

describe("a customised burger", () => {
  const bun = aChoiceRecord({
    name: "Style",
    options: [anOptionRecord({ id: "white" }), anOptionRecord({ id: "grain" })],
  });
  const heat = aChoiceRecord({
    name: "Basting",
    minimumOptionLimit: 0,
    options: [anOptionRecord({ id: "hot" })],
  });
  const burger = aProductRecord({ hidesBastingIfProteinSelected: true, choices: [bun, heat] });
  const hot = [{ option: "hot" }];

  test.each([
    { choices: { Style: [{ option: "white" }], Basting: hot }, isValid: true, missing: [] },
    { choices: { Style: [{ option: "white", quantity: 0 }], Basting: hot }, isValid: true, missing: [] },
    {
      choices: { Style: [{ option: "white" }, { option: "grain" }], Basting: hot },
      isValid: false,
      missing: [],
    },
    { choices: { Style: [], Basting: hot }, isValid: false, missing: [] },
    { choices: { Basting: hot }, isValid: false, missing: ["Style"] },
    { choices: { Style: [{ option: "white" }] }, isValid: false, missing: ["Basting"] },
    {
      choices: { Style: [{ option: "white" }] },
      isProteinThatHidesBastingSelected: true,
      isValid: true,
      missing: [],
    },
  ])("with %j", ({ choices, isProteinThatHidesBastingSelected, isValid, missing }) => {
    const orderItem = anOrderItem(
      { choices },
      { menu: { products: [burger] }, isProteinThatHidesBastingSelected },
    );
    expect(orderItem.isValid).toBe(isValid);
    expect(orderItem.missingRequiredChoices).toEqual(missing);
  });

  test("can't be judged before its details are loaded", () => {
    const products = [{ ...burger, isDetailedProduct: false }];
    const orderItem = anOrderItem({}, { menu: { products } });
    expect(orderItem.isValid).toBe(false);
    expect(orderItem.missingRequiredChoices).toEqual([]);
  });
});
