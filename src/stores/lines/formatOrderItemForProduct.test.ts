/*
 * Checks the objects that analytics get for order lines: first every field of one line, then just
 * the sources of the lines in several sub-carts. Both tests use the same group, whose id is joined
 * with that of a sub-cart to name a guest's cart.
 */
import { aChoiceRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { anOrderItem } from "../../../testing/builders/orders";
import { formatOrderItemForProduct, formatSubCartsForProducts } from "./formatOrderItemForProduct";
import { DEFAULT_SUB_CART, DEFAULT_SUB_CART_ID, SubCarts } from "./SubCart";

const group = { id: "table-7" };

test("analytics hear of a line what it is, what it costs and whence it comes", () => {
  // Costs nothing, so the drink adds nothing to the price below.
  const cola = anOptionRecord({ id: "cola", name: "Cola", prices: { cents: 0, points: 0 } });
  const choices = [
    aChoiceRecord({ name: "Pick a side" }),
    aChoiceRecord({ name: "Pick a drink", options: [cola] }),
  ];
  const orderItem = anOrderItem(
    { quantity: 2, choices: { "Pick a side": [{ option: "chips" }], "Pick a drink": [{ option: "cola" }] } },
    { menu: { products: [aProductRecord({ choices })] } },
  );
  // The price is that of both burgers together, not of one.
  expect(
    formatOrderItemForProduct(orderItem, { group, orderType: "DINE_IN", subCart: { id: "zoe" } }),
  ).toEqual({
    product_id: "1000866",
    name: "Zesta Burger",
    price: 30.8,
    quantity: 2,
    category: "Burgers",
    isRecommendedItem: false,
    drinkChoices: ["Cola"],
    sideChoices: ["Chips"],
    orderType: "DINE_IN",
    sources: [{ type: "group-order-invitee", id: "table-7/zoe", label: "Group invitee cart" }],
  });
});

test("only the lines of a group's guests have a source", () => {
  const subCarts = SubCarts.create({
    [DEFAULT_SUB_CART_ID]: { ...DEFAULT_SUB_CART, orderItems: [{ product: "1" }] },
    ben: { id: "ben", name: "Ben", orderItems: [] },
    zoe: { id: "zoe", name: "Zoe", orderItems: [{ product: "1" }, { product: "2" }] },
  });
  // Keeps one list of ids for each line, so a line without a source shows as an empty list.
  const sourcesOf = (details?: { group: typeof group }) =>
    formatSubCartsForProducts(subCarts, details).map(({ sources }) => sources.map(({ id }) => id));

  // The default sub-cart's line comes first, Ben has none to show, and Zoe's two share one source.
  expect(sourcesOf({ group })).toEqual([[], ["table-7/zoe"], ["table-7/zoe"]]);
  expect(sourcesOf()).toEqual([[], [], []]);
});
