import { createEventChannel } from "../createEventChannel";
import type { Question } from "../Question";
import { showQuestion } from "../showQuestion";
import { offerStandIn } from "../standIns";
import type { AdyenGooglePayEvents, AdyenPaymentEvents } from "./contract";

const LATE_ANSWER_MS = 5000;

let open: { question: Question; close(): void } | undefined;

/** Steers the payment dialogs, from tests and from the browser's console (`standIns.payments`). */
export const paymentStandIn = {
  /** How the next answer reaches the app, when not once and at once. */
  nextAnswer: undefined as "late" | "twice" | "never" | undefined,

  /** Their `emit` reports what no dialog does, such as a breakdown. */
  stepEvents: createEventChannel<AdyenPaymentEvents>(),
  walletEvents: createEventChannel<AdyenGooglePayEvents>(),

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

/** Shows one dialog at a time. What the user does closes it and then reaches the app as `nextAnswer` says. */
export function ask({ buttons, onLeave, ...texts }: Question): void {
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
