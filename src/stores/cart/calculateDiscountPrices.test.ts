import { aCheckout } from "../../../testing/builders/checkout";
import { aChoiceRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";

/** Their PLUs are 1, 2 and so on. */
function productsAt(prices: number[]) {
  return prices.map((cents, index) =>
    aProductRecord({ id: `PICK_UP-112-${index + 1}`, prices: { cents, points: 0 } }),
  );
}

test.each([
  { discountType: "DOLLARS_OFF_ORDER", amount: 5, prices: [2345], cents: 500 },
  { discountType: "DOLLARS_OFF_ORDER", amount: 5, prices: [100, 200], cents: 300 },
  { discountType: "DOLLARS_OFF_ORDER", amount: 10, limit: 4, prices: [2345], cents: 400 },
  { discountType: "DOLLARS_OFF_ORDER", amount: 5, plus: ["9"], prices: [2345], cents: 500 },
  { discountType: "PERCENTAGE_OFF_ORDER", amount: 15, prices: [2345], cents: 352 },
  { discountType: "PERCENTAGE_OFF_ORDER", amount: 29, prices: [50], cents: 15 },
  { discountType: "PERCENTAGE_OFF_ORDER", amount: 150, prices: [1000], cents: 1000 },
  { discountType: "DOLLARS_OFF_PRODUCT", amount: 3, plus: ["2", "3"], prices: [100, 1290, 450], cents: 300 },
  { discountType: "DOLLARS_OFF_PRODUCT", amount: 3, plus: ["2", "3"], prices: [100, 1290, 200], cents: 200 },
  { discountType: "DOLLARS_OFF_PRODUCT", amount: 3, plus: ["9"], prices: [1290], cents: 0 },
  { discountType: "PERCENTAGE_OFF_PRODUCT", amount: 150, prices: [1000, 2000], cents: 1500 },
  { discountType: "PERCENTAGE_OFF_PRODUCT", amount: 150, prices: [1000], cents: 1000 },
  { discountType: "PERCENTAGE_OFF_PRODUCT", amount: 150, limit: 12, prices: [1000, 2000], cents: 1200 },
  { discountType: "PERCENTAGE_OFF_ENFORCED_PRODUCT", amount: 150, prices: [1000], cents: 1000 },
  { discountType: "PRICE_OVERRIDE", amount: 2, prices: [0, 1290, 550], cents: 350 },
  { discountType: "PRICE_OVERRIDE", amount: 2, prices: [150], cents: -50 },
  { discountType: "PRICE_OVERRIDE", amount: 2, limit: 5, prices: [150], cents: 0 },
  { discountType: "PRICE_OVERRIDE", amount: 2, plus: ["9"], prices: [1290], cents: 0 },
  { discountType: "TWO_FOR_ONE", amount: 5, prices: [2345], cents: 0 },
])("$discountType of $amount, at most $limit, for $plus takes $cents off $prices", (offer) => {
  const { amount: discountAmount, cents, discountType, limit: discountLimit, plus, prices } = offer;
  const products = productsAt(prices);
  const { CartStore } = aCheckout({
    products,
    orderItems: products.map(({ id }) => ({ product: id })),
    offer: { discountAmount, discountLimit, discountType, plus },
  });
  expect(CartStore.discountPrices).toMatchObject({ cents, points: 0 });
});

test.each([
  { discountType: "PERCENTAGE_OFF_ORDER_ITEM", amount: 50, plus: ["1"], cents: 800 },
  { discountType: "PERCENTAGE_OFF_ORDER_ITEM", amount: 50, plus: ["2001"], cents: 0 },
  { discountType: "PRICE_OVERRIDE", amount: 1, plus: ["2001"], cents: 150 },
])("$discountType of $amount for $plus takes $cents off one burger of three with chips", (offer) => {
  const { amount: discountAmount, cents, discountType, plus } = offer;
  const chips = anOptionRecord({ plu: "2001", prices: { cents: 250, points: 0 } });
  const sauce = anOptionRecord({ id: "sauce", plu: "2002", prices: { cents: 0, points: 0 } });
  const choices = [aChoiceRecord({ name: "Sides", options: [chips, sauce] })];
  const { CartStore } = aCheckout({
    products: productsAt([1350]).map((burger) => ({ ...burger, choices })),
    orderItems: [{ quantity: 3, choices: { Sides: [{ option: "chips" }, { option: "sauce" }] } }],
    offer: { discountAmount, discountType, plus },
  });
  expect(CartStore.discountPrices.cents).toBe(cents);
});

test("without an offer nothing is taken off", () => {
  expect(aCheckout().CartStore.discountPrices).toMatchObject({ cents: 0, points: 0 });
});
