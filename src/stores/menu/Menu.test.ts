/*
 * Builds a `Menu` from hand-made records and checks what it derives from them: categories, sizes,
 * meals, age and nutrition. The ids are made up of order type, restaurant and PLU, so
 * PICK_UP-274-1 is found under PLU 1. Only the last test opens an app, since loading a product
 * needs a root store and a server that answers.
 */
import { autorun, when } from "mobx";
import { aMenu, aMenuRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestApp } from "../../../testing/openTestApp";
import type { NutritionTable } from "./nutrition";

const burger = aProductRecord({ id: "PICK_UP-274-1", name: "Burger", groupName: "Burger" });
const largeBurger = aProductRecord({ id: "PICK_UP-274-2", name: "Large Burger", groupName: "Burger" });
const burgerMeal = aProductRecord({ id: "PICK_UP-274-3", groupName: "Burger", modifier: "Meal" });
const chips = aProductRecord({ id: "PICK_UP-274-4", name: "Chips", otherSizes: ["PICK_UP-274-9"] });

const names = (products: readonly ({ name: string } | undefined)[] = []) =>
  products.map((product) => product?.name);

test("a category lists the first size of each product and no meals, which are reached from their item", () => {
  const menu = aMenu({ products: [burgerMeal, burger, largeBurger, chips, chips] });
  expect(names(menu.categories[0]?.products)).toEqual(["Burger", "Chips"]);
  // Records with the same id count once, so the five given make four products. The meal and the
  // large size are among them, though the category lists neither.
  expect(menu.products).toHaveLength(4);

  const item = menu.getProductByPlu("1");
  expect(item?.mealProduct).toBe(menu.getProductById(burgerMeal.id));
  expect(item?.mealProduct?.itemProduct).toBe(item);
  expect(names(item?.sizes)).toEqual(["Burger", "Large Burger"]);
  // This lookup knows listed products only, and of a group just the first size is listed.
  // `findCategory` is the one that goes through the other sizes too.
  expect(menu.getProductCategory(burger.id)?.name).toBe("Burgers");
  expect(menu.getProductCategory(largeBurger.id)).toBeUndefined();
});

test("the menu has a product that only another one names as its size, though it isn't loaded", () => {
  const menu = aMenu({ products: [chips] });
  expect(menu.hasProduct("PICK_UP-274-9")).toBe(true);
  expect(menu.productLoaded("PICK_UP-274-9")).toBe(false);
  expect(menu.getProductById(chips.id)).toMatchObject({ otherSizes: [undefined], sizes: undefined });
});

test("a product stays the same object through an update, and what shows it is drawn anew", () => {
  const menu = aMenu({ products: [burger, chips] });
  const product = menu.getProductById(burger.id);
  const drawn: unknown[] = [];
  const stop = autorun(() => drawn.push([product?.prices.cents, names(menu.categories[0]?.products)]));
  const { version } = menu;

  // The new price and the loss of the chips arrive in one action. The autorun, which ran once when
  // it was created, therefore runs just once more and never draws 1350 beside the chips.
  menu.update(aMenuRecord({ products: [{ ...burger, prices: { cents: 1350, points: 135 } }] }));
  stop();
  expect(drawn).toEqual([
    [1290, ["Burger", "Chips"]],
    [1350, ["Burger"]],
  ]);
  expect(menu.getProductById(burger.id)).toBe(product);
  expect(menu.getProductById(chips.id)).toBeUndefined();
  // `renew` moves the time in the version by at least a millisecond, so the two differ even when
  // the clock hasn't moved.
  expect(menu.version).not.toBe(version);
});

test.each([
  { age: "14:59", isStale: false },
  { age: "15:00", isStale: true },
])("a menu of $age minutes is stale: $isStale", ({ age, isStale }) => {
  const [minutes = 0, seconds = 0] = age.split(":").map(Number);
  const lastUpdated = Date.parse("2026-03-05T08:00:00Z");
  jest.useFakeTimers({ now: lastUpdated + (minutes * 60 + seconds) * 1000 });
  // The constructor takes `lastUpdated` as the time of loading too. 14:59 makes 899,000 ms, just
  // under the limit; 15:00 makes 900,000 ms, the limit itself, which is already stale.
  expect(aMenu({ lastUpdated }).isStale()).toBe(isStale);
  jest.useRealTimers();
});

test.each([
  { id: "PICK_UP-274", orderType: "PICK_UP", restaurantId: "274" },
  { id: "274", orderType: undefined, restaurantId: "274" },
])("the menu $id is that of restaurant $restaurantId for $orderType", ({ id, ...parts }) => {
  expect(aMenu({ id })).toMatchObject(parts);
});

describe("nutrition", () => {
  // The energy serves as a label here: each row has its own number, which tells the rows found
  // apart.
  const row = (energy: number, showNutrition = true) => ({
    showNutrition,
    nutrition: { "Energy (kJ)": energy },
  });
  const table: NutritionTable = {
    "1001:2002": row(1),
    "1001": row(2),
    "2002": row(3),
    "3003:4004": row(4),
    "4004": row(5, false),
    "5005:5005": row(6),
  };

  test.each([
    { plus: ["1001", "2002"], energies: [2, 3], why: "rows of one PLU come first and use it up" },
    { plus: ["2002", "2002"], energies: [3, 3], why: "a PLU listed twice counts twice" },
    { plus: ["3003", "4004"], energies: [], why: "a row that isn't shown uses up its PLU" },
    { plus: ["5005", "5005"], energies: [], why: "a row can't name a PLU twice" },
  ])("of $plus: $why", ({ plus, energies }) => {
    const found = aMenu({ nutrition: table }).getProductNutrition(plus);
    expect(found.map(({ nutrition }) => nutrition["Energy (kJ)"])).toEqual(energies);
  });

  test("tells a product with its picks from the product alone", () => {
    const menu = aMenu({ nutrition: { "1:2": row(1), "3": row(2) } });
    // The row for PLU 3 alone comes before the combined row 1:2, although 3 is asked for last.
    const [alone, together] = menu.getProductNutrition(["1", "2", "3"]).map(({ nutrition }) => nutrition);
    expect(together?.isMainProductPluWithChoices).toBe(true);
    expect(alone?.getIsMainProductPluWithoutChoices("3")).toBe(true);
  });
});

test("details of a product replace what the menu held of it; a product that it lacked is added", async () => {
  const { server, stores } = await openTestApp();
  const menu = aMenu({ products: [{ ...burger, isDetailedProduct: false }] }, stores);
  const product = menu.getProductById(burger.id);

  server.answerNext("getProduct", { data: { product: { ...burger, isDetailedProduct: true } } });
  await menu.loadProduct(burger.id);
  expect(product?.isDetailedProduct).toBe(true);

  server.answerNext("getProduct", { data: { product: largeBurger } });
  server.answerNext("getProduct", { errors: [{ message: "Unknown product" }] });
  // The first request gets the large burger and the second the error. The rejection doesn't wait
  // for the other load, so the test has to wait for that product itself before it looks at the
  // sizes.
  await expect(menu.loadProducts([largeBurger.id, "PICK_UP-274-99"])).rejects.toThrow();
  await when(() => menu.productLoaded(largeBurger.id));
  expect(names(product?.sizes)).toEqual(["Burger", "Large Burger"]);
  expect(server.received("getProduct")).toContainEqual({
    restaurantId: "274",
    productId: largeBurger.id,
    orderType: "PICK_UP",
  });
});
