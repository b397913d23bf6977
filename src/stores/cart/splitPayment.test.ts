import type { PaymentType } from "@/constants";
import { aCheckout, type CheckoutParts, placedCatering } from "../../../testing/builders/checkout";
import { aProductRecord } from "../../../testing/builders/menu";

type Case = {
  paymentTypes: PaymentType[];
  total: number;
  points?: number;
  balance?: number;
  /** Points pay any part of the order. */
  inPart?: boolean;
};

function openSplit(
  { paymentTypes, total, points, balance, inPart = true }: Case,
  others: CheckoutParts = {},
) {
  const giftCard = balance
    ? { balance, cardNumber: "ARD1000001", expiryDate: null, verificationCode: "1111" }
    : undefined;
  return aCheckout({
    products: [aProductRecord({ prices: { cents: total, points: 0 } })],
    flags: { "partial-point-redemption-enabled": inPart },
    ...others,
    cart: { loyaltyPointsToRedeem: points, payment: { giftCard }, paymentTypes, ...others.cart },
  }).CartStore;
}

test.each<Case & { loyalty: number; giftCard: number; nonGiftCard: number; afterPoints: number }>([
  {
    paymentTypes: ["LOYALTY"],
    total: 3000,
    inPart: false,
    loyalty: 3000,
    giftCard: 0,
    nonGiftCard: 3000,
    afterPoints: 0,
  },
  {
    paymentTypes: ["LOYALTY"],
    total: 5000,
    points: 12.345,
    loyalty: 1235,
    giftCard: 0,
    nonGiftCard: 5000,
    afterPoints: 3765,
  },
  {
    paymentTypes: ["LOYALTY"],
    total: 5000,
    points: 80,
    loyalty: 5000,
    giftCard: 0,
    nonGiftCard: 5000,
    afterPoints: 0,
  },
  {
    paymentTypes: ["CREDIT_CARD"],
    total: 5000,
    points: 80,
    balance: 20,
    loyalty: 0,
    giftCard: 0,
    nonGiftCard: 5000,
    afterPoints: 5000,
  },
  {
    paymentTypes: ["CREDIT_CARD", "GIFT_CARD"],
    total: 3000,
    balance: 20,
    loyalty: 0,
    giftCard: 2000,
    nonGiftCard: 1000,
    afterPoints: 3000,
  },
  {
    paymentTypes: ["LOYALTY", "GIFT_CARD"],
    total: 3000,
    points: 15,
    balance: 20,
    loyalty: 1500,
    giftCard: 1500,
    nonGiftCard: 1500,
    afterPoints: 1500,
  },
  {
    paymentTypes: ["GIFT_CARD"],
    total: 3000,
    balance: 50,
    loyalty: 0,
    giftCard: 3000,
    nonGiftCard: 0,
    afterPoints: 3000,
  },
])(
  "$total cents paid with $paymentTypes, $points points and $$balance",
  ({ loyalty, giftCard, nonGiftCard, afterPoints, ...split }) => {
    expect(openSplit(split)).toMatchObject({
      splitAmountLoyalty: loyalty,
      splitAmountGiftCard: giftCard,
      splitAmountNonGiftCard: nonGiftCard,
      payableAfterPointsCents: afterPoints,
    });
  },
);

test("catering is priced per person", () => {
  const fulfilment = { type: "CATERING", cateringHeadcount: 3 } as const;
  const order = { paymentTypes: [], total: 10_000 };
  expect(openSplit(order, { fulfilment }).formattedPricePerPerson).toBe("$33.33");
  expect(openSplit(order).formattedPricePerPerson).toBeNull();
});

test("the points of a placed catering order stay paid while it is changed", () => {
  const CartStore = openSplit(
    { paymentTypes: [], total: 10_000 },
    { cart: { orderUuid: placedCatering.id }, fulfilment: { type: "CATERING" } },
  );
  expect(CartStore).toMatchObject({ loyaltyAppliedCents: 500, payableAfterPointsCents: 9500 });
});
