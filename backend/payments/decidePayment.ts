import { v4 as uuid } from "uuid";
import { decrypt } from "./decrypt";
import type { Card } from "./decryptCard";
import { TEST_CARDS } from "./testCards";

export type Payment = {
  /** The order's cart: a payment step belongs to one cart only. */
  cartId: string;
  /** Cents to charge to this card or wallet. */
  amount: number;
  /** A newly entered card: `decryptCard(input.payment)`. */
  card?: Card;
  /** The member's stored card that `recurringDetailReference` names. */
  storedCard?: { lastFour: string };
  /** `input.alternativePaymentMethod`. */
  wallet?: { type: string; token: string } | null;
  /** What came of a payment step, as the order input brings it. */
  paymentDetails?: string | null;
  paymentData?: string | null;
};

export type PaymentDecision =
  | { outcome: "approved" }
  | { outcome: "refused"; message: string }
  /** Answer the order with this `action`; it comes back with `paymentDetails` and `paymentData`. */
  | { outcome: "action"; action: PaymentAction };

/** 3-D Secure steps, and one that takes the user elsewhere. */
type StepType = "threeDS2" | "threeDS2Challenge" | "redirect";

export type PaymentAction = {
  type: StepType;
  /** Names the payment; the step's answer brings it back. */
  paymentData: string;
  /** Cents. */
  amount: number;
};

type OpenStep = { action: PaymentAction; laterSteps: StepType[] };

/** What a cart's payment waits for, by cart. Paying anew takes the place of an unanswered step. */
const openSteps = new Map<string, OpenStep>();

export function decidePayment(payment: Payment): PaymentDecision {
  if (payment.paymentDetails || payment.paymentData) return decideStep(payment);
  openSteps.delete(payment.cartId);
  const { card, storedCard, wallet } = payment;
  if (wallet) return decideWallet(payment, wallet);
  const lastFour = card ? card.number.slice(-4) : storedCard?.lastFour;
  if (!lastFour) return refuse("We couldn't read your card details. Please enter them again.");
  return decideCard(payment, lastFour);
}

function decideCard(payment: Payment, lastFour: string): PaymentDecision {
  const testCard = TEST_CARDS.find(({ number }) => number.replaceAll(" ", "").endsWith(lastFour));
  switch (testCard?.happens) {
    case "refused":
      return refuse("Your card was declined. Please try another payment method.");
    case "one step":
      return askFor(["threeDS2"], payment);
    case "two steps":
      return askFor(["threeDS2", "threeDS2Challenge"], payment);
    default:
      return { outcome: "approved" };
  }
}

function decideWallet(payment: Payment, { type, token }: { type: string; token: string }): PaymentDecision {
  if (type === "paypal") return askFor(["redirect"], payment);
  // A Google Pay token is good for the amount that the user saw.
  const approvedCents = Math.round(Number(decrypt(token)) * 100);
  return approvedCents === payment.amount
    ? { outcome: "approved" }
    : refuse("Your wallet didn't approve this amount. Please try again.");
}

function decideStep({ cartId, amount, paymentDetails, paymentData }: Payment): PaymentDecision {
  const step = openSteps.get(cartId);
  if (!step || step.action.paymentData !== paymentData || step.action.amount !== amount) {
    return refuse("This payment is no longer open. Please pay again.");
  }
  openSteps.delete(cartId);
  if (readAnswer(paymentDetails) !== "approved") return refuse("Your payment was not approved.");
  return askFor(step.laterSteps, { cartId, amount });
}

/** Asks for the first of these steps; a payment without any is approved. */
function askFor([type, ...laterSteps]: StepType[], { cartId, amount }: Payment): PaymentDecision {
  if (!type) return { outcome: "approved" };
  const action = { type, paymentData: uuid(), amount };
  openSteps.set(cartId, { action, laterSteps });
  return { outcome: "action", action };
}

function readAnswer(paymentDetails: string | null | undefined): unknown {
  try {
    return JSON.parse(paymentDetails ?? "").answer;
  } catch {
    return undefined;
  }
}

function refuse(message: string): PaymentDecision {
  return { outcome: "refused", message };
}
