import { aChoiceRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { anOrder } from "../../../testing/builders/orders";
import { bundleDetectionInputs, hasBundleCandidate } from "./bundleDetection";

test("only what is no meal yet may become one", () => {
  const options = [
    anOptionRecord({ id: "cheese", name: "Cheese", plu: "3001", sortOrder: 2 }),
    anOptionRecord({ id: "bacon", name: "Bacon", plu: "3002", sortOrder: 1 }),
    anOptionRecord({ id: "egg", name: "Egg", plu: "3003" }),
  ];
  const burger = aProductRecord({ choices: [aChoiceRecord({ name: "Extras", options })] });
  const meal = aProductRecord({ id: "PICK_UP-274-1002", modifier: "MEAL" });
  const extras = [{ option: "egg" }, { option: "cheese", quantity: 2 }, { option: "bacon" }];
  const lines = [{ choices: { Extras: extras } }, { product: meal.id }, { isAutoBundled: true }];
  const { CartStore } = anOrder(lines, { menu: { products: [burger, meal] } });

  const picked = { category: "Extras", price: 250, quantity: 1 };
  expect(bundleDetectionInputs(CartStore.subCarts)).toEqual([
    {
      subCartId: "DEFAULT_SUB_CART_ID",
      name: "You",
      isBundleCandidate: false,
      orderItems: [
        {
          productId: burger.id,
          name: "Zesta Burger",
          price: 1290,
          quantity: 1,
          options: [
            { ...picked, choiceId: "bacon", itemId: "3002", name: "Bacon", sortOrder: 1 },
            { ...picked, choiceId: "cheese", itemId: "3001", name: "Cheese", sortOrder: 2, quantity: 2 },
            { ...picked, choiceId: "egg", itemId: "3003", name: "Egg" },
          ],
        },
      ],
    },
  ]);
});

test.each([
  { quantities: [], isCandidate: false },
  { quantities: [1], isCandidate: false },
  { quantities: [2], isCandidate: true },
  { quantities: [undefined, 1], isCandidate: true },
])("$quantities units may be a bundle: $isCandidate", ({ quantities, isCandidate }) => {
  expect(hasBundleCandidate(quantities.map((quantity) => ({ quantity })))).toBe(isCandidate);
});
