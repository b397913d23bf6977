import { aCheckout, type CheckoutParts } from "../../../testing/builders/checkout";
import { aChoiceRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { orderItemToBundleInput } from "./bundleDetection";

const flags = { "pos-auto-bundle": true };
const choices = [aChoiceRecord({ name: "Sides", options: [anOptionRecord({ id: "chips" })] })];
const meal = aProductRecord({ id: "PICK_UP-112-2", modifier: "MEAL" });
const products = [aProductRecord({ id: "PICK_UP-112-1", choices }), meal];

test.each<{ orderItems: CheckoutParts["orderItems"]; loose: number; isBundleCandidate: boolean }>([
  { orderItems: [{}], loose: 1, isBundleCandidate: false },
  { orderItems: [{ quantity: 2 }], loose: 1, isBundleCandidate: true },
  { orderItems: [{}, {}], loose: 2, isBundleCandidate: true },
  { orderItems: [{}, { product: meal.id }, { isAutoBundled: true }], loose: 1, isBundleCandidate: false },
])("$orderItems may make a meal: $isBundleCandidate", ({ orderItems, loose, isBundleCandidate }) => {
  const { CartStore } = aCheckout({ flags, orderItems, products });
  expect(CartStore.bundleDetectionInputs).toMatchObject([
    { name: "You", isBundleCandidate, orderItems: Array(loose).fill({ productId: "PICK_UP-112-1" }) },
  ]);
});

test("without its flag no meal is looked for", () => {
  expect(aCheckout({ orderItems: [{}, {}] }).CartStore.bundleDetectionInputs).toEqual([]);
});

test("a line reads as in the order, also with its picks in a plain record", () => {
  const { CartStore } = aCheckout({ products, orderItems: [{ choices: { Sides: [{ option: "chips" }] } }] });
  const line = CartStore.orderItems[0]!;
  expect(orderItemToBundleInput(line)).toEqual(line.orderInput);
  expect(orderItemToBundleInput({ ...line, choices: { Sides: line.picks } })).toEqual(line.orderInput);
});
