/*
 * Checks which member of a group lends its tile the name and price, and which one a press opens,
 * as members sell out. Each case builds a menu, groups its products and looks at the tile between
 * its neighbours.
 */
import { aMenu, aProductRecord } from "../../../testing/builders/menu";
import { getSourceProduct, groupMenuItems, type MenuItemGroup } from "./groupMenuItems";

/**
 * The options stand in another order than the menu's products, and PLU 9 matches none of those, so
 * it adds no member.
 */
const group: MenuItemGroup = {
  enabled: true,
  restaurantIds: [],
  options: [
    { plu: "3", label: "Triple", isDefault: false },
    { plu: "2", label: "Double", isDefault: true },
    { plu: "1", label: "Single", isDefault: false },
    { plu: "9", label: "Sold elsewhere", isDefault: false },
  ],
};

function listProducts(soldOut: readonly string[]) {
  const products = [
    { plu: "7", name: "Chips", cents: 400 },
    { plu: "2", name: "Double", cents: 1500 },
    { plu: "8", name: "Rice", cents: 500 },
    { plu: "1", name: "Single", cents: 1100 },
    { plu: "3", name: "Triple", cents: 1900 },
  ].map(({ plu, name, cents }) =>
    aProductRecord({
      id: `PICK_UP-274-${plu}`,
      name,
      prices: { cents, points: 0 },
      isAvailable: !soldOut.includes(name),
    }),
  );
  return aMenu({ products }).categories.flatMap((category) => category.products);
}

// With Double sold out, Triple and Single remain: Single is cheaper, but the default is gone, so a
// press opens Triple, the first one left in the order of the options. With all three sold out
// every member counts again, as in the first case, and only the availability differs.
test.each([
  { soldOut: [], shows: "Single", cents: 1100, opens: "Double", isAvailable: true },
  { soldOut: ["Single"], shows: "Double", cents: 1500, opens: "Double", isAvailable: true },
  { soldOut: ["Double"], shows: "Single", cents: 1100, opens: "Triple", isAvailable: true },
  {
    soldOut: ["Single", "Double", "Triple"],
    shows: "Single",
    cents: 1100,
    opens: "Double",
    isAvailable: false,
  },
])("with $soldOut sold out, a group's tile shows $shows and opens $opens", ({ soldOut, ...expected }) => {
  const items = groupMenuItems(listProducts(soldOut), [group]);

  // The tile stands where Double was, the first member in the menu, even when it shows Single.
  expect(items.map(({ name }) => name)).toEqual(["Chips", expected.shows, "Rice"]);
  expect(items.map((item) => getSourceProduct(item).name)).toEqual(["Chips", expected.opens, "Rice"]);
  expect(items[1]).toMatchObject({
    prices: { cents: expected.cents },
    isAnySizeAvailable: expected.isAvailable,
    hasVariablePrice: true,
  });
});
