import type { PaymentType } from "@/constants";
import {
  aCheckout,
  aGiftCard,
  aSurcharge,
  type CheckoutParts,
  storedVisa,
} from "../../../testing/builders/checkout";
import { aProductRecord } from "../../../testing/builders/menu";
import { describePaymentStep } from "./paymentInput";

/** Lunchtime at Carlton. */
beforeAll(() => jest.useFakeTimers({ now: new Date("2026-03-05T01:00:00Z") }));
afterAll(() => jest.useRealTimers());

const PARTIAL_POINTS = { "partial-point-redemption-enabled": true };

const newCard = {
  id: "credit-card",
  name: "Mia Wong",
  encryptedCardNumber: "number",
  encryptedExpiryMonth: "month",
  encryptedExpiryYear: "year",
  encryptedSecurityCode: "code",
  riskData: { clientData: "risk" },
};

const alternativePaymentMethod = { type: "googlepay", token: "wallet-token" };

describe("what is shown, split and sent adds up to the cent", () => {
  const offers: CheckoutParts["offer"][] = [
    undefined,
    { discountType: "PERCENTAGE_OFF_ORDER", discountAmount: 15 },
    { discountType: "PERCENTAGE_OFF_PRODUCT", discountAmount: 33.3 },
    { discountType: "DOLLARS_OFF_ORDER", discountAmount: 4.35 },
  ];
  const deliveryFees = [undefined, 0, 499];
  const surcharges = [0, 237];

  const carts = offers.flatMap((offer) =>
    deliveryFees.flatMap((deliveryFee) =>
      surcharges.map((surcharge) => ({
        offer,
        deliveryFee,
        fulfilment: deliveryFee === undefined ? undefined : ({ type: "DELIVERY" } as const),
        surcharges: surcharge ? [aSurcharge(surcharge)] : [],
      })),
    ),
  );

  test.each<{ paymentTypes: PaymentType[]; points?: number; balance?: number }>([
    { paymentTypes: ["CREDIT_CARD"] },
    { paymentTypes: ["LOYALTY", "GOOGLE_PAY"], points: 12.345 },
    { paymentTypes: ["LOYALTY", "CREDIT_CARD"], points: 99 },
    { paymentTypes: ["CREDIT_CARD", "GIFT_CARD"], balance: 19.99 },
    { paymentTypes: ["GIFT_CARD"], balance: 50.01 },
    { paymentTypes: ["LOYALTY", "GIFT_CARD"], points: 0.29, balance: 50.01 },
  ])(
    "with $points points and $$balance on a gift card by $paymentTypes",
    ({ paymentTypes, points, balance }) => {
      for (const { surcharges, ...order } of carts) {
        const { CartStore, OrderStore } = aCheckout({
          ...order,
          products: [aProductRecord({ prices: { cents: 2345, points: 0 } })],
          flags: PARTIAL_POINTS,
          cart: {
            loyaltyPointsToRedeem: points,
            payment: { alternativePaymentMethod, giftCard: balance ? aGiftCard(balance) : undefined },
            paymentTypes,
            surcharges,
          },
        });
        const { orderTotal, orderTotalSplitArray = [] } = CartStore.toCreateOrderInput() ?? {};
        const amounts = orderTotalSplitArray.map((share) => share.orderTotal);
        expect(amounts.every((cents) => Number.isInteger(cents) && cents >= 0)).toBe(true);
        expect(amounts.reduce((sum, cents) => sum + cents, 0)).toBe(orderTotal);

        const { discountPrices, splitAmountGiftCard, splitAmountLoyalty, subtotalPrices } = CartStore;
        const surcharge = surcharges[0]?.amount ?? 0;
        const fee = order.deliveryFee ?? 0;
        expect(subtotalPrices.cents - discountPrices.cents + fee + surcharge).toBe(orderTotal);
        const charged = Math.round(Number(OrderStore.orderSummaryForGooglePay.price) * 100);
        expect(splitAmountLoyalty + splitAmountGiftCard + charged).toBe(orderTotal);
      }
    },
  );
});

describe("the payment of an order", () => {
  const encryptedFields = {
    encryptedCardNumber: "number",
    encryptedExpiryMonth: "month",
    encryptedExpiryYear: "year",
    encryptedSecurityCode: "code",
    holderName: "Mia Wong",
  };
  const nothingEncrypted = {
    encryptedCardNumber: undefined,
    encryptedExpiryMonth: undefined,
    encryptedExpiryYear: undefined,
    encryptedSecurityCode: undefined,
    holderName: undefined,
  };

  test.each([
    {
      chosen: "a new card",
      payment: { creditCard: newCard, useNewCreditCard: true, storePaymentMethod: true },
      sent: { ...encryptedFields, recurringDetailReference: null, storePaymentMethod: true },
    },
    {
      chosen: "a stored card",
      payment: { paymentMethod: storedVisa.id },
      sent: { ...nothingEncrypted, recurringDetailReference: storedVisa.id, storePaymentMethod: false },
    },
    {
      chosen: "a stored card after entering a new one",
      payment: { creditCard: newCard, paymentMethod: storedVisa.id },
      sent: { ...nothingEncrypted, recurringDetailReference: storedVisa.id, storePaymentMethod: false },
    },
    {
      chosen: "a new card after a stored one",
      payment: { creditCard: newCard, paymentMethod: storedVisa.id, useNewCreditCard: true },
      sent: { ...encryptedFields, recurringDetailReference: null, storePaymentMethod: false },
    },
  ])("is one card: $chosen", ({ payment, sent }) => {
    const { CartStore } = aCheckout({ cart: { payment, paymentTypes: ["CREDIT_CARD"] } });
    const input = CartStore.toCreateOrderInput();
    expect(input?.payment).toEqual(sent);
    expect(input).toMatchObject(
      payment.useNewCreditCard
        ? { riskData: newCard.riskData, browserInfo: undefined }
        : { riskData: undefined, browserInfo: { acceptHeader: "*/*" } },
    );
  });

  test("by points and gift card has no card", () => {
    const paymentTypes: PaymentType[] = ["LOYALTY", "GIFT_CARD"];
    const { CartStore } = aCheckout({ cart: { payment: { giftCard: aGiftCard(20) }, paymentTypes } });
    const giftCard = { cardNumber: "ARD1000001", verificationCode: "1111" };
    expect(CartStore.toCreateOrderInput()).toMatchObject({ payment: null, giftCard });
  });

  test("by a wallet goes with its token, the device and the shopper, but without the card entered before", () => {
    const { CartStore } = aCheckout({
      cart: { payment: { alternativePaymentMethod, creditCard: newCard }, paymentTypes: ["GOOGLE_PAY"] },
    });
    expect(CartStore.toCreateOrderInput()).toMatchObject({
      alternativePaymentMethod,
      brazeUserId: "braze-mia",
      channel: "Android",
      giftCard: null,
      payment: { ...nothingEncrypted, recurringDetailReference: null },
      shopperDetails: { gender: "UNKNOWN" },
    });

    CartStore.payment.setAlternativePaymentMethod(undefined);
    expect(() => CartStore.toCreateOrderInput()).toThrow("The token of the wallet to pay with is missing");
  });

  test.each([
    { chosen: "GOOGLE_PAY", alternativePaymentMethod: undefined },
    { chosen: "PAYPAL", alternativePaymentMethod: { type: "paypal", token: "paypal" } },
  ] as const)("by points alone leaves out $chosen, which was chosen before", ({ chosen, ...payment }) => {
    const { CartStore } = aCheckout({
      cart: { loyaltyPointsToRedeem: 12.9, payment, paymentTypes: ["LOYALTY", chosen] },
      flags: PARTIAL_POINTS,
    });
    expect(CartStore.toCreateOrderInput()).toMatchObject({
      alternativePaymentMethod: undefined,
      orderTotalSplitArray: [{ paymentType: "LOYALTY", orderTotal: 12_90 }],
      payment: null,
    });
  });

  test("that an offer makes free still names its wallet", () => {
    const { CartStore } = aCheckout({
      cart: { payment: { alternativePaymentMethod }, paymentTypes: ["GOOGLE_PAY"] },
      offer: { discountType: "DOLLARS_OFF_ORDER", discountAmount: 12.9 },
    });
    expect(CartStore.toCreateOrderInput()).toMatchObject({
      alternativePaymentMethod,
      orderTotalSplitArray: [{ paymentType: "GOOGLE_PAY", orderTotal: 0 }],
    });
  });

  test("goes on with what a payment step answered", () => {
    const paymentDetails = { threeDSResult: "eyJ\\nabc", steps: [1] };
    expect(describePaymentStep({ paymentDetails, paymentData: "step-1" })).toEqual({
      paymentData: "step-1",
      paymentDetails: '{"threeDSResult":"eyJabc","steps":[1]}',
    });
  });

  test.each<PaymentType>(["CREDIT_CARD", "GOOGLE_PAY"])(
    "of a group guest is the host's, though they had chosen %s",
    (chosen) => {
      const { CartStore } = aCheckout({
        cart: { paymentTypes: [chosen] },
        groupRole: { inviteeName: "Ben" },
      });
      expect(CartStore.toCreateOrderInput()?.orderTotalSplitArray).toEqual([
        { paymentType: "GROUP_HOST", orderTotal: 1290 },
      ]);
    },
  );
});

test("a guest's details and token go with their order, and not with the next", () => {
  const { CartStore } = aCheckout({ groupRole: { inviteeName: "Ben" } });
  const details = { givenName: "Ben", surname: "Ng", mobile: "0400000000", email: "ben@example.com" };
  CartStore.setGuestCheckoutCustomerDetails(details);
  CartStore.setGroupInviteeSubmissionToken("token-1");
  expect(CartStore.toCreateOrderInput()).toMatchObject({
    guestCheckoutCustomerDetails: details,
    groupOrderDetails: { token: "token-1" },
  });

  CartStore.clear();
  expect(CartStore).toMatchObject({
    guestCheckoutCustomerDetails: undefined,
    groupInviteeSubmissionToken: undefined,
  });
});

test("there is no order to place without a line, or while another menu is on its way", () => {
  expect(aCheckout({ orderItems: [] }).CartStore.toCreateOrderInput()).toBeUndefined();

  const { CartStore, OrderingContextStore } = aCheckout();
  expect(CartStore.toCreateOrderInput()).toBeDefined();
  OrderingContextStore.updateSettings({ orderType: "DINE_IN", restaurantId: "112" });
  expect(CartStore.toCreateOrderInput()).toBeUndefined();
});
