import {
  aChoiceRecord,
  aMenu,
  aMenuRecord,
  anOptionRecord,
  aProduct,
  aProductRecord,
} from "../../../testing/builders/menu";
import { openTestApp } from "../../../testing/openTestApp";
import type { ProductRecord } from "./Product";

const choices = ["Style", "Pick a side", "Drink", "Extras", "Remove"].map((name) =>
  aChoiceRecord({ id: name, name, options: [anOptionRecord({ id: `${name} option` })] }),
);
const item = aProductRecord({ id: "PICK_UP-274-1", groupName: "Burger", choices });
const meal = aProductRecord({
  id: "PICK_UP-274-2",
  groupName: "Burger",
  modifier: "meal",
  image: "",
  prices: { cents: 1790, points: 179 },
  choices,
});

const productOf = (...products: [ProductRecord, ...ProductRecord[]]) =>
  aMenu({ products }).getProductById(products[0].id);
const titles = (listed: readonly { name: string }[] = []) => listed.map(({ name }) => name);

test("side and drink come first only in a meal that can't be had without them", () => {
  expect(titles(productOf(item, meal)?.initialChoices)).toEqual(["Style"]);
  expect(titles(productOf(meal, item)?.initialChoices)).toEqual(["Style"]);
  expect(titles(productOf(meal)?.initialChoices)).toEqual(["Style", "Pick a side", "Drink"]);
});

test("a basting is required though the menu asks for none, until a protein is picked that needs none", async () => {
  const { stores } = await openTestApp();
  const halloumi = anOptionRecord({ id: "halloumi", hidesBastingIfSelected: true });
  const protein = aChoiceRecord({ id: "protein", name: "Protein", options: [halloumi] });
  const basting = aChoiceRecord({ id: "basting", name: "Basting", minimumOptionLimit: 0 });
  const record = aProductRecord({ choices: [protein, basting], hidesBastingIfProteinSelected: true });
  const product = stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ products: [record] })).products[0]!;
  expect(product.choices[1]?.required).toBe(true);

  await stores.ProductDetailsState.viewProduct({ product });
  stores.ProductDetailsState.updateChoice("Protein", "halloumi");
  expect(product.choices[1]?.required).toBe(false);
  expect(titles(product.initialChoices)).toEqual(["Protein"]);
});

test("a meal upgrade costs the difference, and what is picked for it", () => {
  const product = productOf(item, meal);
  expect(product?.mealUpgradePrices()).toMatchObject({ cents: 500, points: 50 });
  expect(product?.mealProduct?.mealUpgradePrices(["Pick a side option", "Drink option"])).toMatchObject({
    cents: 1000,
    points: 100,
  });
  expect(productOf(item)?.mealUpgradePrices()).toBeUndefined();
});

test("a meal without a picture shows that of its item", () => {
  expect(productOf(meal, item)?.resolvedImage).toBe(item.image);
});

test("a build-your-own product ends with one step for all extras", () => {
  const steps = ["Style", "Cheese", "Protein", "Sauces"].map((name) => aChoiceRecord({ id: name, name }));
  const [style, protein, extras] = aProduct({ byoType: "burger", choices: steps }).byoChoices;
  expect([style, protein]).toMatchObject([{ name: "Style" }, { name: "Protein" }]);
  expect(extras).toMatchObject([{ name: "Cheese" }, { name: "Sauces" }]);
});

test.each([
  { isDetailedProduct: true, missing: ["Drink"] },
  { isDetailedProduct: false, missing: false },
])(
  "with details $isDetailedProduct, the open meal choices are $missing",
  ({ isDetailedProduct, missing }) => {
    const product = aProduct({ ...meal, isDetailedProduct });
    expect(product.missingRequiredMealChoices(["Pick a side"])).toEqual(missing);
    expect(product.mealChoicesSatisfied(["one", "two"])).toBe(isDetailedProduct);
  },
);

test("tags name the dietary types that a product can suit, in a fixed order", () => {
  const range = [0.5];
  const suitability = {
    noGluten: { range },
    vegan: { range: [0.5, 1] },
    vegetarian: { range },
    noDairy: { range: [] },
  };
  expect(aProduct({ suitability }).formattedSuitability).toEqual(["VG", "V", "NG"]);
  const withoutMeat = { vegetarian: { range: [0, 1] }, vegan: { range: [0] } };
  expect(aProduct({ suitability: withoutMeat }).formattedSuitability).toEqual(["VGO"]);
});

test("one flag hides all energy", async () => {
  const { stores } = await openTestApp({ flags: { "nutritional-data": true } });
  const product = aMenu({ products: [{ ...item, kilojoules: 2345 }] }, stores).products[0];
  const option = product?.choices[0]?.options[0];
  expect(product?.formattedKilojoules).toBe("2,345kJ");
  expect(option?.kilojoulesValue).toBeNull();

  stores.FeatureFlagStore.setServerSideFeatureFlags({ "nutritional-data": false });
  expect(product?.formattedKilojoules).toBeUndefined();
  expect(option?.kilojoulesValue).toBeUndefined();
});

test.each([
  { id: "PICK_UP-274-1000866", plu: "1000866" },
  { id: "PICK_UP-274-CHIPS", plu: undefined },
])("the PLU of $id is $plu", ({ id, plu }) => {
  expect(aProduct({ id }).plu).toBe(plu);
});
