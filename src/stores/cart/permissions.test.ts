import type { PaymentType } from "@/constants";
import {
  aCheckout,
  aGiftCard,
  aSurcharge,
  type CheckoutParts,
  storedVisa,
} from "../../../testing/builders/checkout";
import { aProductRecord } from "../../../testing/builders/menu";

/** Lunchtime at Carlton. */
beforeAll(() => jest.useFakeTimers({ now: new Date("2026-03-05T01:00:00Z") }));
afterAll(() => jest.useRealTimers());

test.each<{ order: string; parts: CheckoutParts; isAllowed: boolean }>([
  { order: "with a line at an open restaurant", parts: {}, isAllowed: true },
  { order: "without a line", parts: { orderItems: [] }, isAllowed: false },
  { order: "that is being checked", parts: { cart: { isBeingChecked: true } }, isAllowed: false },
  { order: "that the server refused", parts: { cart: { errors: [{ template: "No" }] } }, isAllowed: false },
  { order: "at no table", parts: { fulfilment: { type: "DINE_IN" } }, isAllowed: false },
  {
    order: "at a table",
    parts: { fulfilment: { type: "DINE_IN", tableNumber: "12" } },
    isAllowed: true,
  },
  {
    order: "at a restaurant that takes none of its type",
    parts: { restaurant: { pickUpEnabled: false } },
    isAllowed: false,
  },
  {
    order: "at an unknown restaurant",
    parts: { fulfilment: { type: "PICK_UP", restaurantId: "9" } },
    isAllowed: false,
  },
  {
    order: "that can be delivered",
    parts: { fulfilment: { type: "DELIVERY" }, deliveryFee: 499 },
    isAllowed: true,
  },
  { order: "that can't be delivered", parts: { fulfilment: { type: "DELIVERY" } }, isAllowed: false },
])("an order $order can go to checkout: $isAllowed", ({ parts, isAllowed }) => {
  expect(aCheckout(parts).CartStore.allowCheckout).toBe(isAllowed);
});

test.each<{
  paymentTypes: PaymentType[];
  redeemed?: number;
  balance?: number;
  expiryDate?: Date;
  hasCard?: boolean;
  parts?: CheckoutParts;
  isAllowed: boolean;
}>([
  { paymentTypes: [], isAllowed: false },
  { paymentTypes: ["CREDIT_CARD"], isAllowed: false },
  { paymentTypes: ["CREDIT_CARD"], hasCard: true, isAllowed: true },
  { paymentTypes: ["GOOGLE_PAY"], isAllowed: true },
  { paymentTypes: ["LOYALTY"], redeemed: 15, isAllowed: false },
  { paymentTypes: ["LOYALTY"], redeemed: 30, isAllowed: true },
  { paymentTypes: ["LOYALTY", "CREDIT_CARD"], redeemed: 15, hasCard: true, isAllowed: true },
  { paymentTypes: ["LOYALTY", "CREDIT_CARD"], redeemed: 101, hasCard: true, isAllowed: false },
  { paymentTypes: ["GIFT_CARD"], isAllowed: false },
  { paymentTypes: ["GIFT_CARD"], balance: 10, isAllowed: false },
  { paymentTypes: ["GIFT_CARD"], balance: 30, isAllowed: true },
  { paymentTypes: ["GIFT_CARD"], balance: 30, expiryDate: new Date(0), isAllowed: false },
  { paymentTypes: ["CREDIT_CARD", "GIFT_CARD"], balance: 10, hasCard: true, isAllowed: true },
  { paymentTypes: ["CREDIT_CARD", "GIFT_CARD"], balance: 0, hasCard: true, isAllowed: false },
  { paymentTypes: ["LOYALTY", "GIFT_CARD"], redeemed: 5, balance: 10, isAllowed: false },
  { paymentTypes: ["LOYALTY", "GIFT_CARD"], redeemed: 20, balance: 10, isAllowed: true },
  { paymentTypes: ["GROUP_HOST"], isAllowed: false },
  { paymentTypes: ["GROUP_HOST"], parts: { groupRole: { inviteeName: "Ben" } }, isAllowed: true },
])("$30.00 by $paymentTypes with $redeemed points and a gift card of $$balance: $isAllowed", (payment) => {
  const { balance, expiryDate, hasCard, isAllowed, parts, paymentTypes, redeemed } = payment;
  const giftCard = balance === undefined ? undefined : aGiftCard(balance, expiryDate);
  const { CartStore } = aCheckout({
    products: [aProductRecord({ prices: { cents: 3000, points: 300 } })],
    flags: { "partial-point-redemption-enabled": true },
    points: 100,
    ...parts,
    cart: {
      loyaltyPointsToRedeem: redeemed,
      payment: { giftCard, paymentMethod: hasCard ? storedVisa.id : undefined },
      paymentTypes,
    },
  });
  expect(CartStore.allowCreateOrder).toBe(isAllowed);
});

test.each([
  { state: "is on its way", hasNetworkError: false, isAllowed: false },
  { state: "can't be asked for", hasNetworkError: true, isAllowed: true },
])("a price whose holiday surcharge $state can be paid: $isAllowed", ({ hasNetworkError, isAllowed }) => {
  const { CartStore } = aCheckout({
    cart: {
      hasNetworkError,
      paymentTypes: ["GOOGLE_PAY"],
      surchargedCents: 10_00,
      surcharges: [aSurcharge(150)],
    },
  });
  expect(CartStore.isReadyToPay).toBe(isAllowed);
});

test.each<{ parts: CheckoutParts; isAllowed: boolean }>([
  { parts: { points: 300 }, isAllowed: true },
  { parts: { points: 299 }, isAllowed: false },
  { parts: {}, isAllowed: false },
  { parts: { points: 300, offer: {} }, isAllowed: false },
])("300 points pay a whole order with $parts: $isAllowed", ({ parts, isAllowed }) => {
  const { CartStore } = aCheckout({
    products: [aProductRecord({ prices: { cents: 3000, points: 300 } })],
    cart: { paymentTypes: ["LOYALTY"] },
    ...parts,
  });
  expect(CartStore.allowCreateOrder).toBe(isAllowed);
});

test.each<{ paymentTypes: PaymentType[]; paymentMethod?: string; isAllowed: boolean }>([
  { paymentTypes: [], isAllowed: false },
  { paymentTypes: ["GOOGLE_PAY"], isAllowed: true },
  { paymentTypes: ["CREDIT_CARD"], isAllowed: false },
  { paymentTypes: ["CREDIT_CARD"], paymentMethod: storedVisa.id, isAllowed: true },
  { paymentTypes: ["LOYALTY", "GOOGLE_PAY"], isAllowed: false },
])(
  "$paymentTypes with the card $paymentMethod buy a gift card: $isAllowed",
  ({ paymentTypes, paymentMethod, isAllowed }) => {
    const { CartStore } = aCheckout({ orderItems: [], cart: { paymentTypes, payment: { paymentMethod } } });
    expect(CartStore.allowCreateGiftCardOrder).toBe(isAllowed);
  },
);

test.each([
  { type: "PICK_UP", isAvailable: false },
  { type: "DINE_IN", isAvailable: false },
  { type: "DELIVERY", isAvailable: true },
  { type: "CATERING", isAvailable: true },
] as const)(
  "where only a delivery needs no account, $type is open to guests: $isAvailable",
  ({ type, isAvailable }) => {
    const restaurant = { deliveryGuestCheckoutEnabled: true };
    const { CartStore } = aCheckout({ fulfilment: { type }, deliveryFee: 499, restaurant });
    expect(CartStore.isGuestOrderingAvailable).toBe(isAvailable);
  },
);
