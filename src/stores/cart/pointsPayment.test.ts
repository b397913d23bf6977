import { aCheckout, aSurcharge, type CheckoutParts } from "../../../testing/builders/checkout";
import { aProductRecord } from "../../../testing/builders/menu";

const IN_PART = { "partial-point-redemption-enabled": true };

test.each([
  { total: 2545, flags: IN_PART, earned: 2.55 },
  { total: 2545, flags: {}, earned: 25 },
  { total: 2500, deliveryFee: 500, flags: IN_PART, earned: 2.5 },
  { total: 2500, redeemed: 20, flags: IN_PART, earned: 0.5 },
])(
  "$total cents, $redeemed of them paid with points, earn $earned",
  ({ total, redeemed, earned, ...order }) => {
    const { CartStore } = aCheckout({
      ...order,
      fulfilment: { type: order.deliveryFee ? "DELIVERY" : "PICK_UP" },
      products: [aProductRecord({ prices: { cents: total, points: 0 } })],
      cart: { loyaltyPointsToRedeem: redeemed, paymentTypes: redeemed ? ["LOYALTY"] : [] },
    });
    expect(CartStore.pointsToEarn).toBe(earned);
  },
);

test.each([
  { redeemed: 0, isValid: false },
  { redeemed: 20, isValid: true },
  { redeemed: 20.01, isValid: false },
  { redeemed: 20.01, flags: {}, isValid: true },
])("spending $redeemed of 20 points is valid: $isValid", ({ redeemed, isValid, flags = IN_PART }) => {
  const cart = { loyaltyPointsToRedeem: redeemed, paymentTypes: ["LOYALTY"] as const };
  const { CartStore } = aCheckout({
    points: 20,
    flags,
    cart: { ...cart, paymentTypes: [...cart.paymentTypes] },
  });
  expect(CartStore.loyaltyAmountIsValid).toBe(isValid);
});

const freeDelivery: CheckoutParts = { fulfilment: { type: "DELIVERY" }, deliveryFee: 0 };
const holiday: CheckoutParts = { cart: { surcharges: [aSurcharge(194)] } };
test.each<{ order: CheckoutParts; reason: string | null }>([
  { order: {}, reason: null },
  { order: { ...freeDelivery, deliveryFee: 499 }, reason: null },
  { order: { ...freeDelivery, fulfilment: { type: "CATERING_DELIVERY" } }, reason: null },
  { order: holiday, reason: "points unavailable on public holidays" },
  { order: { ...holiday, ...freeDelivery }, reason: "points can't be used with free delivery" },
  { order: { ...holiday, ...freeDelivery, offer: {} }, reason: "points can't be used with a promo" },
])("points and $order: $reason", ({ order, reason }) => {
  const { CartStore } = aCheckout(order);
  expect(CartStore.pointsPaymentDisabledReason).toBe(reason);
  expect(CartStore.pointsPaymentDisabled).toBe(reason !== null);
});

test.each([
  { fulfilment: { type: "CATERING", cateringHeadcount: 3 }, redeemed: 0, text: "$33.33" },
  { fulfilment: { type: "CATERING", cateringHeadcount: 3 }, redeemed: 40, text: "$20.00" },
  { fulfilment: { type: "PICK_UP" }, redeemed: 0, text: null },
] as const)(
  "100 dollars for $fulfilment less $redeemed points is $text a head",
  ({ fulfilment, redeemed, text }) => {
    const { CartStore } = aCheckout({
      fulfilment,
      flags: IN_PART,
      products: [aProductRecord({ prices: { cents: 100_00, points: 0 } })],
      cart: { loyaltyPointsToRedeem: redeemed, paymentTypes: ["LOYALTY"] },
    });
    expect(CartStore.formattedPricePerPerson).toBe(text);
  },
);
