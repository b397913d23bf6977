import { createEventChannel } from "../createEventChannel";
import type { Question } from "../Question";
import { showQuestion } from "../showQuestion";
import { areStandInsAllowed, offerStandIn, refuseOutsideDevelopment } from "../standIns";
import type * as contract from "./contract";
import { encryptFor } from "./encryptFor";

const LATE_ANSWER_MS = 5000;

const stepEvents = createEventChannel<contract.AdyenPaymentEvents>();
const walletEvents = createEventChannel<contract.AdyenGooglePayEvents>();
let open: { question: Question; close(): void } | undefined;

/** Steers the payment dialogs, from tests and from the browser's console (`standIns.payments`). */
export const paymentStandIn = {
  /** How the next answer reaches the app, when not once and at once. */
  nextAnswer: undefined as "late" | "twice" | "never" | undefined,

  /** Their `emit` reports what no dialog does, such as a breakdown. */
  stepEvents,
  walletEvents,

  /** Presses a button of the open dialog, such as "Approve". */
  press(label: string): void {
    const button = open?.question.buttons[label];
    if (!button) throw new Error(`No payment dialog with a button "${label}" is open`);
    button();
  },

  /** Goes away from the open dialog without pressing a button. */
  leave(): void {
    open?.question.onLeave();
  },
};
offerStandIn("payments", paymentStandIn);

// These stand in for the payment service's modules, which need an account of their own. The local server plays the
// service: it alone can read what is encrypted here, and it checks what comes of a payment step.

export const AdyenPayment: contract.AdyenPayment = {
  async encryptCard(number, expiryMonth, expiryYear, securityCode, publicKey) {
    refuseOutsideDevelopment("card encryption");
    return {
      encryptedCardNumber: encryptFor(publicKey, number),
      encryptedExpiryMonth: encryptFor(publicKey, expiryMonth),
      encryptedExpiryYear: encryptFor(publicKey, expiryYear),
      encryptedSecurityCode: encryptFor(publicKey, securityCode),
    };
  },

  handleAction(action) {
    if (!areStandInsAllowed()) {
      stepEvents.emit("onPaymentFail", { msg: "This build has no payment steps" });
      return;
    }
    const { type, amount, paymentData }: { type?: string; amount?: number; paymentData?: string } =
      JSON.parse(action);
    const provide = (answer: string) => () =>
      stepEvents.emit("onPaymentProvide", { data: { details: { answer }, paymentData } });
    ask({
      title: "Confirm your payment",
      text: amount === undefined ? "Do you approve it?" : `Do you approve ${formatPrice(amount / 100)}?`,
      buttons: {
        Approve: provide("approved"),
        Decline: provide("declined"),
        Cancel: () => stepEvents.emit("onPaymentFail", { error: "cancelled" }),
      },
      onLeave: () => {
        // Who leaves another service's page just never comes back from it.
        if (type === "redirect") return;
        stepEvents.emit("onPaymentFail", { msg: "Challenge has been cancelled." });
      },
    });
  },

  events: stepEvents,
};

export const AdyenGooglePay: contract.AdyenGooglePay = {
  async supportsGooglePay({ availableCardTypes }) {
    refuseOutsideDevelopment("Google Pay");
    return availableCardTypes.length > 0;
  },

  payWithGooglePay({ price, publicKey }) {
    const fail = (message: string) => walletEvents.emit("onGooglePayFail", { message });
    if (!areStandInsAllowed()) {
      fail("Google Pay is not available. Please choose another payment method.");
      return;
    }
    const cancel = () => fail("Google Pay was cancelled.");
    ask({
      title: "Google Pay",
      text: `Pay ${formatPrice(Number(price))}?`,
      buttons: {
        Pay: () => walletEvents.emit("onGooglePaySuccess", encryptFor(publicKey, price)),
        Cancel: cancel,
      },
      onLeave: cancel,
    });
  },

  events: walletEvents,
};

/** Shows one dialog at a time. What the user does closes it and then reaches the app as `nextAnswer` says. */
function ask({ buttons, onLeave, ...texts }: Question): void {
  open?.close();
  const answerWith = (answer: () => void) => () => {
    open?.close();
    open = undefined;
    deliver(answer);
  };
  const question = {
    ...texts,
    buttons: Object.fromEntries(Object.entries(buttons).map(([label, press]) => [label, answerWith(press)])),
    onLeave: answerWith(onLeave),
  };
  open = { question, close: showQuestion(question) };
}

function deliver(answer: () => void): void {
  const { nextAnswer } = paymentStandIn;
  paymentStandIn.nextAnswer = undefined;
  if (nextAnswer === "never") return;
  if (nextAnswer === "late") {
    setTimeout(answer, LATE_ANSWER_MS);
    return;
  }
  answer();
  if (nextAnswer === "twice") answer();
}

function formatPrice(dollars: number): string {
  return `$${dollars.toFixed(2)}`;
}
