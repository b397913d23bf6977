import type { PaymentType } from "@/constants";
import { aCheckout, aGiftCard } from "../../../testing/builders/checkout";
import { aProductRecord } from "../../../testing/builders/menu";

test.each<{
  paymentTypes: PaymentType[];
  total: number;
  points?: number;
  balance?: number;
  /** Points pay any part of the order. */
  inPart?: boolean;
  loyalty: number;
  giftCard: number;
  nonGiftCard: number;
}>([
  { paymentTypes: ["LOYALTY"], total: 3000, inPart: false, loyalty: 3000, giftCard: 0, nonGiftCard: 3000 },
  { paymentTypes: ["LOYALTY"], total: 5000, points: 12.345, loyalty: 1235, giftCard: 0, nonGiftCard: 5000 },
  { paymentTypes: ["LOYALTY"], total: 5000, points: 80, loyalty: 5000, giftCard: 0, nonGiftCard: 5000 },
  {
    paymentTypes: ["CREDIT_CARD"],
    total: 5000,
    points: 80,
    balance: 20,
    loyalty: 0,
    giftCard: 0,
    nonGiftCard: 5000,
  },
  {
    paymentTypes: ["CREDIT_CARD", "GIFT_CARD"],
    total: 3000,
    balance: 20,
    loyalty: 0,
    giftCard: 2000,
    nonGiftCard: 1000,
  },
  {
    paymentTypes: ["LOYALTY", "GIFT_CARD"],
    total: 3000,
    points: 15,
    balance: 20,
    loyalty: 1500,
    giftCard: 1500,
    nonGiftCard: 1500,
  },
  { paymentTypes: ["GIFT_CARD"], total: 3000, balance: 50, loyalty: 0, giftCard: 3000, nonGiftCard: 0 },
])("$total cents paid with $paymentTypes, $points points and $$balance", (payment) => {
  const { balance, giftCard, inPart = true, loyalty, nonGiftCard, paymentTypes, points, total } = payment;
  const { CartStore } = aCheckout({
    products: [aProductRecord({ prices: { cents: total, points: 0 } })],
    flags: { "partial-point-redemption-enabled": inPart },
    cart: {
      loyaltyPointsToRedeem: points,
      payment: { giftCard: balance ? aGiftCard(balance) : undefined },
      paymentTypes,
    },
  });
  expect(CartStore).toMatchObject({
    splitAmountLoyalty: loyalty,
    splitAmountGiftCard: giftCard,
    splitAmountNonGiftCard: nonGiftCard,
  });
});
