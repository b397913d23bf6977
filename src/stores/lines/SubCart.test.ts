import {
  DEFAULT_SUB_CART,
  getFilledAsList,
  getOrderItems,
  SubCarts,
  sortByDefaultFirst,
  sortByName,
} from "./SubCart";

test("the cart's lines come person by person", () => {
  const subCarts = SubCarts.create({
    [DEFAULT_SUB_CART.id]: { ...DEFAULT_SUB_CART, orderItems: [{ id: "a", product: "1" }] },
    ben: { id: "ben", name: "Ben" },
    adam: {
      id: "adam",
      name: "Adam",
      orderItems: [
        { id: "b", product: "1" },
        { id: "c", product: "2" },
      ],
    },
  });
  expect(getOrderItems(subCarts).map(({ id }) => id)).toEqual(["a", "b", "c"]);
  expect(getFilledAsList(subCarts).map(({ name }) => name)).toEqual(["You", "Adam"]);
});

test("the device user comes first, the others by name", () => {
  const subCarts = [
    { id: "1", name: "Zoe" },
    DEFAULT_SUB_CART,
    { id: "2", name: null },
    { id: "3", name: "Adam" },
  ];
  const sorted = subCarts.sort(sortByName).sort(sortByDefaultFirst);
  expect(sorted.map(({ name }) => name)).toEqual(["You", null, "Adam", "Zoe"]);
});
