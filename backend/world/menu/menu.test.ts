/*
 * Checks that the menus a world serves are consistent in themselves and with the app's pictures
 * and constants. Most checks run once for each pair of market and order type, on the menu of the
 * world's first restaurant. The last test follows one restaurant through a change of stock, to see
 * that an unchanged menu is reused and a changed one is not.
 */
import { existsSync } from "node:fs";
import { join } from "node:path";
import { BASTINGS } from "../../../src/constants/bastings";
import { createWorld } from "../createWorld";
import { pluOf } from "../orders/orderLines";
import type { Schema } from "../schemaTypes";

/**
 * Two markets times four order types make eight menus. `as const` keeps the literal types that
 * `menuOf` asks for.
 */
const everyMenu = (["au", "nz"] as const).flatMap((market) =>
  (["PICK_UP", "DELIVERY", "DINE_IN", "CATERING"] as const).map((orderType) => ({ market, orderType })),
);

/**
 * A fixed moment, so that results don't depend on when the tests run.
 */
const now = () => new Date("2026-03-05T12:00:00+11:00");

/**
 * Builds a new world on each call, so no test sees what another changed.
 */
function menuOf({ market, orderType }: { market: "au" | "nz"; orderType: Schema<"OrderType"> }) {
  const world = createWorld({ market, now });
  return world.findMenu(world.restaurants[0]!, orderType);
}

test.each(everyMenu)("the $market menu for $orderType hangs together", (order) => {
  const menu = menuOf(order);
  const products = [...menu.products.values()];
  const options = products.flatMap(({ choices }) => choices.flatMap((choice) => choice.options));
  const listed = menu.categories?.flatMap((category) => category.products ?? []) ?? [];

  // A product listed in two categories, or in none, makes the two counts differ.
  expect(listed).toHaveLength(products.length);
  // Option ids have to be unique across the whole menu, not just within one product.
  expect(new Set(options.map(({ id }) => id)).size).toBe(options.length);
  for (const { choices } of products) {
    // An order keeps what was picked by the title of the choice.
    expect(new Set(choices.map(({ name }) => name)).size).toBe(choices.length);
    for (const choice of choices) {
      const ids = choice.options.map(({ id }) => id);
      // Whatever is selected by default must be among the options of the same choice.
      expect(ids).toEqual(expect.arrayContaining(choice.defaultSelectedOptions));
    }
  }
  for (const { image } of [...products, ...options]) {
    if (image) expect(existsSync(join(__dirname, "../../pictures", `${image}.webp`))).toBe(true);
  }
  for (const id of menu.upsellModal?.recommendedProducts ?? []) {
    // A recommended product must need no choices. An id that isn't on the menu fails too, since
    // `undefined` doesn't equal an empty list.
    expect(menu.products.get(id)?.choices).toEqual([]);
  }
});

test.each(everyMenu)("the $market menu for $orderType names the allergens of all its food", (order) => {
  const menu = menuOf(order);
  // Meals are left out here, and below so are the options that remove something: neither is looked
  // up as a food.
  const products = [...menu.products.values()].filter(({ modifier }) => modifier !== "MEAL");
  const choices = products
    .flatMap((product) => product.choices)
    .filter(({ name }) => name !== "Remove items");
  const foods = [
    ...products.map((product) => ({ ...product, plu: pluOf(product.id) })),
    ...choices.flatMap(({ options }) => options),
  ];

  for (const { name, plu, suitability } of foods) {
    const entry = menu.nutrition?.[plu ?? ""];
    // The name is compared along with the entry so that a failure shows which food it was.
    expect({ name, entry }).toMatchObject({ entry: expect.anything() });
    for (const [diet, allergen] of Object.entries({ noDairy: "Milk", noGluten: "Wheat" })) {
      // Only 1 counts as containing the allergen, so a trace of 0.5 doesn't. A food with milk must
      // not have the `noDairy` range [0.5], and one without must not have [0].
      const range = [entry?.contains[allergen] === 1 ? 0.5 : 0];
      expect({ name, suitability }).not.toMatchObject({ suitability: { [diet]: { range } } });
    }
  }
});

test.each(["au", "nz"] as const)("the app knows the plain basting of the %s menu", (market) => {
  const menu = menuOf({ market, orderType: "PICK_UP" });
  const [basting] = menu.products.get(`${menu.id}-1000201`)!.choices;
  expect(basting?.options.map(({ name }) => name)).toContain(BASTINGS.plain.name[market]);
});

test("what sells out leaves the next menu, which then has another etag", () => {
  const world = createWorld({ market: "au", now });
  const restaurant = world.restaurants[0]!;
  const before = world.findMenu(restaurant, "PICK_UP");
  // `toBe` asks for the very same object, not an equal one.
  expect(world.findMenu(restaurant, "PICK_UP")).toBe(before);

  // Changes the restaurant in place. `openMenus` reads this list on each call, so the next menu
  // gets another key.
  restaurant.soldOut.push("1000201");
  const after = world.findMenu(restaurant, "PICK_UP");
  expect(after.etag).not.toBe(before.etag);
  // The product stays in the map and is marked as unavailable, so it can still be looked up.
  expect(after.products.get("PICK_UP-274-1000201")?.isAvailable).toBe(false);
});
