import { useNavigation } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import { PAYMENT_METHODS, PAYMENT_TYPES } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { logger } from "@/services/logger";
import { GooglePayEvents, payWithGooglePay } from "@/services/payments";
import { useRootStore } from "@/stores/RootStoreContext";
import { ModalCallbacksContext } from "../cart/ModalCallbacksContext";

const TOTAL_CHANGED = "Your total has changed, and nothing was charged. Please check it and confirm again.";

/** Gives what opens the wallet. The order is sent as soon as that answers with a token. */
export function useGooglePay({ submitOrder }: { submitOrder: () => void }): () => void {
  const { CartStore, OrderStore, PaymentStore } = useRootStore();
  const navigation = useNavigation();
  const sheet = useContext(ModalCallbacksContext);
  /** Another payment page may be open behind this one. Drawn anew, the page goes on with what it has asked for. */
  const hasAsked = useRef(OrderStore.isWalletOpen);

  /**
   * The price that an answer is for, or undefined if nobody waits for it: a wallet that was opened twice answers twice,
   * and a slow one after the member has turned to something else.
   */
  function takeAskedPrice(): string | undefined {
    if (!hasAsked.current) return undefined;
    hasAsked.current = false;
    const { walletPrice } = OrderStore;
    OrderStore.setWalletPrice(undefined);
    // In a sheet that slides away the screen still has the focus of its own stack.
    const isInFront = navigation.isFocused() && (!sheet || sheet.parentNavigation.isFocused());
    const isChosen = CartStore.hasPaymentType(PAYMENT_TYPES.GOOGLE_PAY);
    return isInFront && isChosen && !OrderStore.isSubmitting ? walletPrice : undefined;
  }

  const handleSuccess = useEffectEvent((token: string) => {
    const price = takeAskedPrice();
    if (price === OrderStore.orderSummaryForGooglePay.price) {
      CartStore.payment.setAlternativePaymentMethod({ type: PAYMENT_METHODS.GOOGLE_PAY, token });
      submitOrder();
    } else if (price) {
      OrderStore.handlePaymentError({ message: TOTAL_CHANGED });
    }
  });
  const handleFail = useEffectEvent((failure: { message: string }) => {
    logger.warn("error paying with google pay", failure);
    if (takeAskedPrice()) OrderStore.handlePaymentError(failure);
  });
  useEffect(() => GooglePayEvents.listen("onGooglePaySuccess", handleSuccess), [handleSuccess]);
  useEffect(() => GooglePayEvents.listen("onGooglePayFail", handleFail), [handleFail]);

  // Whoever leaves the payment has turned away from the wallet too, but not when the app is only drawn anew.
  useEffect(() => {
    const forgetWallet = () => OrderStore.setWalletPrice(undefined);
    const stops = [navigation, sheet?.parentNavigation].map((leaving) =>
      leaving?.addListener("beforeRemove", forgetWallet),
    );
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [OrderStore, navigation, sheet]);

  return () => {
    const summary = OrderStore.orderSummaryForGooglePay;
    hasAsked.current = true;
    OrderStore.setWalletPrice(summary.price);
    payWithGooglePay(summary, PaymentStore.availableCreditCardTypesForGooglePay);
  };
}
