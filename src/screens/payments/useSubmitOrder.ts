import { useEffect } from "react";
import { ORDER_STATUS } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { AdyenEvents, handleAdyenAction } from "@/services/payments";
import type { PaymentStepAnswer } from "@/stores/cart/paymentInput";
import { useRootStore } from "@/stores/RootStoreContext";

const OFFLINE = "You're offline, so your order wasn't sent. Please check your connection and try again.";
const NOT_VERIFIED = "We couldn't verify your order, and nothing was charged. Please try again.";

type SubmitOrderOptions = {
  /** The host has read what a guest has just added, and nothing was sent. */
  onGroupGrown: () => void;
};

/**
 * Gives what sends the order, and takes it through the payment steps that the server asks for. The cart itself
 * ignores a second press, and the answer to a step that was cancelled or is already answered.
 */
export function useSubmitOrder({ onGroupGrown }: SubmitOrderOptions): () => void {
  const { CartStore, ConnectivityStore, OrderStore } = useRootStore();

  async function send(answer?: PaymentStepAnswer): Promise<void> {
    const { action, hasGroupGrown } = await CartStore.createOrder(answer);
    if (action) handleAdyenAction(action);
    else if (hasGroupGrown) onGroupGrown();
    else if (OrderStore.status === ORDER_STATUS.RECAPTCHA_V3_FAILED) {
      OrderStore.handlePaymentError({ message: NOT_VERIFIED });
    }
  }

  const sendAnswer = useEffectEvent(send);
  useEffect(
    () =>
      AdyenEvents.listen("onPaymentProvide", ({ data }) =>
        sendAnswer({ paymentDetails: data.details, paymentData: data.paymentData }),
      ),
    [sendAnswer],
  );
  useEffect(
    () =>
      AdyenEvents.listen("onPaymentFail", ({ error, msg }) => {
        const isCancelled = error === "cancelled" || msg === "Challenge has been cancelled.";
        if (isCancelled) OrderStore.handlePaymentChallengeCancellation();
        else OrderStore.handlePaymentChallengeError();
      }),
    [OrderStore],
  );

  return () => {
    // Of a failed request nobody knows whether it arrived. Of one that isn't made, the member can be sure.
    const cannotLeave = ConnectivityStore.offline && OrderStore.status === ORDER_STATUS.NEW;
    if (cannotLeave) OrderStore.handlePaymentError({ message: OFFLINE });
    else send();
  };
}
