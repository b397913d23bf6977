import { useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { ORDER_STATUS, PAYMENT_METHODS, PAYMENT_TYPES } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { logger } from "@/services/logger";
import { GooglePayEvents, payWithGooglePay } from "@/services/payments";
import { useRootStore } from "@/stores/RootStoreContext";

/** Gives what opens the wallet. The order is sent as soon as that answers with a token. */
export function useGooglePay({ submitOrder }: { submitOrder: () => void }): () => void {
  const { CartStore, OrderStore, PaymentStore } = useRootStore();
  const navigation = useNavigation();

  /** A wallet that was opened twice answers twice, and a slow one after the member has turned to something else. */
  const isAwaited = () =>
    OrderStore.status === ORDER_STATUS.NEW &&
    CartStore.hasPaymentType(PAYMENT_TYPES.GOOGLE_PAY) &&
    navigation.isFocused();

  const handleSuccess = useEffectEvent((token: string) => {
    if (!isAwaited()) return;
    CartStore.payment.setAlternativePaymentMethod({ type: PAYMENT_METHODS.GOOGLE_PAY, token });
    submitOrder();
  });
  const handleFail = useEffectEvent((failure: { message: string }) => {
    logger.warn("error paying with google pay", failure);
    if (isAwaited()) OrderStore.handlePaymentError(failure);
  });
  useEffect(() => GooglePayEvents.listen("onGooglePaySuccess", handleSuccess), [handleSuccess]);
  useEffect(() => GooglePayEvents.listen("onGooglePayFail", handleFail), [handleFail]);

  return () =>
    payWithGooglePay(OrderStore.orderSummaryForGooglePay, PaymentStore.availableCreditCardTypesForGooglePay);
}
