import { areStandInsAllowed, refuseOutsideDevelopment } from "../standIns";
import type * as contract from "./contract";
import { encryptFor } from "./encryptFor";
import { ask, paymentStandIn } from "./standIn";

// These stand in for the payment service's modules, which need an account of their own. The local server plays the
// service: it alone can read what is encrypted here, and it checks what comes of a payment step.

const { stepEvents, walletEvents } = paymentStandIn;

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

function formatPrice(dollars: number): string {
  return `$${dollars.toFixed(2)}`;
}
