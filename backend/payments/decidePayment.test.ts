/*
 * Takes `decidePayment` through payments that end in one call and payments that wait for a step.
 * The open steps stay in that module between calls, so the tests turn on the order of calls.
 * `startStep` makes the first call and gives its action, `answer` turns the action into the fields
 * that the second call brings.
 */
import { encryptFor } from "../../src/platform/payments/encryptFor";
import { createPaymentKeys } from "./createPaymentKeys";
import { decidePayment, type Payment, type PaymentAction } from "./decidePayment";
import { decryptCard } from "./decryptCard";
import { TEST_CARDS } from "./testCards";

const { publicKey } = createPaymentKeys();

/**
 * The first fitting row counts, which is the Visa: "refused" gives 4222222222222220.
 */
function cardWhich(happens: (typeof TEST_CARDS)[number]["happens"]) {
  const number = TEST_CARDS.find((card) => card.happens === happens)!.number.replaceAll(" ", "");
  return { number, expiryMonth: "12", expiryYear: "30", securityCode: "123" };
}

/**
 * Open steps are kept by cart and outlive a test, so each payment gets a cart of its own.
 */
let carts = 0;
function aPayment(payment: Partial<Payment>): Payment {
  return { cartId: `cart-${++carts}`, amount: 1250, ...payment };
}

function startStep(payment: Payment): PaymentAction {
  const decision = decidePayment(payment);
  if (decision.outcome !== "action") throw new Error(`No step, but: ${decision.outcome}`);
  return decision.action;
}

/**
 * Without the action's own `paymentData` the step wouldn't be recognised.
 */
function answer({ paymentData }: PaymentAction, text = "approved") {
  return { paymentData, paymentDetails: JSON.stringify({ answer: text }) };
}

test("only what was encrypted for this server can be read", () => {
  const encrypt = (key: string) => ({
    encryptedCardNumber: encryptFor(key, "4111111111111111"),
    encryptedExpiryMonth: encryptFor(key, "12"),
    encryptedExpiryYear: encryptFor(key, "30"),
    encryptedSecurityCode: encryptFor(key, "123"),
    storePaymentMethod: false,
  });
  // 32 bytes is the length of a public key, so encrypting works and only the opening fails.
  const otherKey = Buffer.alloc(32, 7).toString("base64");

  expect(decryptCard(encrypt(publicKey))).toEqual(cardWhich("approved"));
  expect(decryptCard(encrypt(otherKey))).toBeUndefined();
  expect(decryptCard({ ...encrypt(publicKey), encryptedSecurityCode: "123" })).toBeUndefined();
});

// The amount is 1250 cents: a token of 12.5 makes 1250 and fits, one of 1.25 makes 125. The digits
// 2220 end the refused Visa, while 4242 ends no test card.
test.each<{ what: string; payment: Partial<Payment>; outcome: string }>([
  { what: "an approved card", payment: { card: cardWhich("approved") }, outcome: "approved" },
  { what: "a refused card", payment: { card: cardWhich("refused") }, outcome: "refused" },
  {
    what: "a stored card that is refused",
    payment: { storedCard: { lastFour: "2220" } },
    outcome: "refused",
  },
  {
    what: "a stored card like no test card",
    payment: { storedCard: { lastFour: "4242" } },
    outcome: "approved",
  },
  { what: "a card that can't be read", payment: { card: undefined }, outcome: "refused" },
  {
    what: "a Google Pay token for this amount",
    payment: { wallet: { type: "googlepay", token: encryptFor(publicKey, "12.5") } },
    outcome: "approved",
  },
  {
    what: "a Google Pay token for another amount",
    payment: { wallet: { type: "googlepay", token: encryptFor(publicKey, "1.25") } },
    outcome: "refused",
  },
])("$what is $outcome", ({ payment, outcome }) => {
  expect(decidePayment(aPayment(payment)).outcome).toBe(outcome);
});

test("a payment with two steps is approved after the second", () => {
  const payment = aPayment({ card: cardWhich("two steps") });
  const first = startStep(payment);
  // Answering the first step closes it and opens the challenge under a new `paymentData`.
  const second = startStep({ ...payment, ...answer(first) });

  expect([first.type, second.type]).toEqual(["threeDS2", "threeDS2Challenge"]);
  // The first answer again doesn't disturb the second step.
  expect(decidePayment({ ...payment, ...answer(first) }).outcome).toBe("refused");
  // The mismatch above returned before anything was deleted, so the second step is still open.
  expect(decidePayment({ ...payment, ...answer(second) })).toEqual({ outcome: "approved" });
});

describe("a payment step", () => {
  const payment = aPayment({ card: cardWhich("one step") });

  test.each([
    { what: "is declined by the user", change: (action: PaymentAction) => answer(action, "declined") },
    { what: "comes back for another cart", change: () => ({ cartId: "other-cart" }) },
    { what: "comes back for another amount", change: () => ({ amount: 1 }) },
    { what: "comes back without its payment data", change: () => ({ paymentData: undefined }) },
    { what: "comes back unreadable", change: () => ({ paymentDetails: "approved" }) },
  ])("that $what is refused", ({ change }) => {
    // All rows share one cart; starting without an answer drops whatever step the row before left
    // open.
    const action = startStep(payment);

    // `change` is spread last, to spoil one part of an otherwise good answer.
    expect(decidePayment({ ...payment, ...answer(action), ...change(action) }).outcome).toBe("refused");
  });

  test("is good once", () => {
    const answered = { ...payment, ...answer(startStep(payment)) };

    expect(decidePayment(answered).outcome).toBe("approved");
    // The first answer deleted the open step, so the same answer now finds none.
    expect(decidePayment(answered).outcome).toBe("refused");
  });

  test("ends when its cart pays anew", () => {
    const late = answer(startStep(payment));
    // This replaces the cart's open step with one of another `paymentData`, which `late` doesn't
    // carry.
    startStep(payment);

    expect(decidePayment({ ...payment, ...late }).outcome).toBe("refused");
  });
});
