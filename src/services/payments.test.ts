import { buildConfigFor } from "../../backend/buildConfig";
import { decryptCard } from "../../backend/payments/decryptCard";
import type { LogLine } from "./logger";

const localBuild = buildConfigFor({ address: "http://127.0.0.1:4000", market: "nz" });

/** The payment bridge of an app that was built with these settings, with all that it reports. */
function openPayments(settings: Partial<typeof localBuild> = {}) {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify({ ...localBuild, ...settings });
  jest.resetModules();
  const payments = require("./payments") as typeof import("./payments");
  const { AdyenGooglePay, AdyenPayment, paymentStandIn } =
    require("@/platform/payments/standIn") as typeof import("@/platform/payments/standIn");
  const { watchLog } = require("./logger") as typeof import("./logger");

  const log: LogLine[] = [];
  watchLog((line) => log.push(line));
  const events: unknown[][] = [];
  const { AdyenEvents, GooglePayEvents } = payments;
  for (const name of ["onPaymentProvide", "onPaymentFail"] as const) {
    AdyenEvents.listen(name, (payload) => events.push([name, payload]));
  }
  for (const name of ["onGooglePaySuccess", "onGooglePayFail"] as const) {
    GooglePayEvents.listen(name, (payload) => events.push([name, payload]));
  }
  return { ...payments, AdyenGooglePay, AdyenPayment, paymentStandIn, events, log };
}

const typedCard = {
  creditCardNumber: "4111111111111111",
  creditCardExpiryMonth: "12",
  creditCardExpiryYear: "30",
  creditCardSecurityCode: "737",
};

test("an encrypted card can be read by the server alone", async () => {
  const encryptedCard = await openPayments().encryptCreditCard(typedCard);

  // Shorter ones turn up in an encrypted text by chance.
  expect(JSON.stringify(encryptedCard)).not.toMatch(/4111111111111111|"737"/);
  expect(decryptCard({ ...encryptedCard, storePaymentMethod: false })).toEqual({
    number: "4111111111111111",
    expiryMonth: "12",
    expiryYear: "30",
    securityCode: "737",
  });
});

test("a card that can't be encrypted gives null and one log line", async () => {
  const { encryptCreditCard, log } = openPayments({ PAYMENT_PUBLIC_KEY: "no key" });

  expect(await encryptCreditCard(typedCard)).toBeNull();
  expect(log).toMatchObject([
    { level: "error", message: expect.any(Error), data: { message: "credit card encryption failed" } },
  ]);
});

describe("a module that forgets to answer", () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test("has encrypted no card after ten seconds", async () => {
    const { AdyenPayment, encryptCreditCard } = openPayments();
    AdyenPayment.encryptCard = () => new Promise(() => {});
    const encrypted = encryptCreditCard(typedCard);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await encrypted).toBeNull();
  });

  test("keeps who wants Google Pay waiting for three seconds, then for one, and is asked each time", async () => {
    const { AdyenGooglePay, getIsGooglePayAvailableOnDevice } = openPayments();
    const supportsGooglePay = jest.fn<Promise<boolean>, []>(() => new Promise(() => {}));
    AdyenGooglePay.supportsGooglePay = supportsGooglePay;
    const ask = () => getIsGooglePayAvailableOnDevice(["VISA"]).catch(({ message }) => message);
    for (const waitMs of [3_000, 1_000]) {
      const asked = ask();
      await jest.advanceTimersByTimeAsync(waitMs);
      expect(await asked).toBe("Google Pay doesn't answer");
    }

    supportsGooglePay.mockResolvedValue(true);
    expect(await ask()).toBe(true);
  });

  test("gets its three seconds again once it has spoken about Google Pay, however late", async () => {
    const { AdyenGooglePay, getIsGooglePayAvailableOnDevice } = openPayments();
    const askIfAnsweredAfter = async (ms: number, answer: boolean) => {
      AdyenGooglePay.supportsGooglePay = () => new Promise((resolve) => setTimeout(resolve, ms, answer));
      const asked = getIsGooglePayAvailableOnDevice(["VISA"]).catch(({ message }) => message);
      await jest.advanceTimersByTimeAsync(ms);
      return asked;
    };
    expect(await askIfAnsweredAfter(4_000, false)).toBe("Google Pay doesn't answer");
    expect(await askIfAnsweredAfter(2_000, false)).toBe(false);
    // A phone that always takes so long has Google Pay from the next checkout on.
    expect(await askIfAnsweredAfter(4_000, true)).toBe("Google Pay doesn't answer");
    expect(await askIfAnsweredAfter(4_000, true)).toBe(true);
  });
});

describe("a payment step", () => {
  const action = { type: "threeDS2", paymentData: "payment-1", amount: 1250 };
  const provided = (answer: string) => [
    "onPaymentProvide",
    { data: { details: { answer }, paymentData: "payment-1" } },
  ];

  test.each([
    { button: "Approve", event: provided("approved") },
    { button: "Decline", event: provided("declined") },
    { button: "Cancel", event: ["onPaymentFail", { error: "cancelled" }] },
  ])("that the user ends with $button", ({ button, event }) => {
    const { handleAdyenAction, paymentStandIn, events } = openPayments();
    handleAdyenAction(action);
    expect(events).toEqual([]);

    paymentStandIn.press(button);
    expect(events).toEqual([event]);
    expect(() => paymentStandIn.press(button)).toThrow("No payment dialog");
  });

  test.each([
    { type: "threeDS2", events: [["onPaymentFail", { msg: "Challenge has been cancelled." }]] },
    { type: "redirect", events: [] },
  ])("of type $type that the user leaves", ({ type, events: expected }) => {
    const { handleAdyenAction, paymentStandIn, events } = openPayments();
    handleAdyenAction({ ...action, type });
    paymentStandIn.leave();

    expect(events).toEqual(expected);
  });

  test.each([
    { nextAnswer: "late", atOnce: 0, inTheEnd: 1 },
    { nextAnswer: "twice", atOnce: 2, inTheEnd: 2 },
    { nextAnswer: "never", atOnce: 0, inTheEnd: 0 },
  ] as const)("can be answered $nextAnswer", ({ nextAnswer, atOnce, inTheEnd }) => {
    jest.useFakeTimers();
    const { handleAdyenAction, paymentStandIn, events } = openPayments();
    paymentStandIn.nextAnswer = nextAnswer;
    handleAdyenAction(action);
    paymentStandIn.press("Approve");
    expect(events).toHaveLength(atOnce);

    jest.runAllTimers();
    expect(events).toHaveLength(inTheEnd);
    jest.useRealTimers();
  });
});

test("Google Pay gives a token, or tells the user that it was cancelled", () => {
  const { payWithGooglePay, paymentStandIn, events } = openPayments();
  payWithGooglePay({ price: "12.5" }, ["VISA"]);
  paymentStandIn.press("Pay");
  payWithGooglePay({ price: "12.5" }, ["VISA"]);
  paymentStandIn.press("Cancel");

  expect(events).toEqual([
    ["onGooglePaySuccess", expect.stringMatching(/.{40,}/)],
    ["onGooglePayFail", { message: "Google Pay was cancelled." }],
  ]);
});

test.each([
  { environment: "development", isTestEnvironment: true },
  { environment: "staging", isTestEnvironment: true },
  { environment: "dev04", isTestEnvironment: true },
  { environment: "e2e", isTestEnvironment: false },
  { environment: "production", isTestEnvironment: false },
])("Google Pay of the $environment environment", async ({ environment, isTestEnvironment }) => {
  const { getIsGooglePayAvailableOnDevice } = openPayments({ APP_ENVIRONMENT: environment });
  const { AdyenGooglePay } =
    require("@/platform/payments/standIn") as typeof import("@/platform/payments/standIn");
  const supportsGooglePay = jest.spyOn(AdyenGooglePay, "supportsGooglePay").mockResolvedValue(true);

  expect(await getIsGooglePayAvailableOnDevice(["VISA"])).toBe(true);
  expect(supportsGooglePay).toHaveBeenCalledWith({
    availableCardTypes: ["VISA"],
    isTestEnvironment,
    currencyCode: "NZD",
  });
});

test.each(["staging", "production"])("nothing pretends to pay in %s", async (environment) => {
  const payments = openPayments({ APP_ENVIRONMENT: environment });

  expect(await payments.encryptCreditCard(typedCard)).toBeNull();
  await expect(payments.getIsGooglePayAvailableOnDevice(["VISA"])).rejects.toThrow();
  payments.handleAdyenAction({ type: "threeDS2" });
  payments.payWithGooglePay({ price: "12.5" }, ["VISA"]);
  expect(payments.events.map(([name]) => name)).toEqual(["onPaymentFail", "onGooglePayFail"]);
});
