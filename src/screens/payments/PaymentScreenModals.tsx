import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { AlertModal, Body, Spinner } from "@/components/legacy";
import { ORDER_FAILED_MESSAGE, ORDER_STATUS, type OrderStatus, PAYMENT_TYPES } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";

const PROCESSING_STATUSES: readonly OrderStatus[] = [
  ORDER_STATUS.PROCESSING,
  ORDER_STATUS.SUBMITTED,
  ORDER_STATUS.PAYMENT_CHALLENGED,
];

type PaymentScreenModalsProps = {
  canCancelPayment: boolean;
  navigation: ScreenProps<"Payments">["navigation"];
  onCancelPayment: () => void;
};

/** The dialog that goes with the checkout's status, and one for points that don't reach. */
export const PaymentScreenModals = observer(function PaymentScreenModals({
  canCancelPayment,
  navigation,
  onCancelPayment,
}: PaymentScreenModalsProps) {
  const { CartStore, FeatureFlagStore, GroupOrderStore, OrderStore, PastOrdersStore } = useRootStore();
  const { status } = OrderStore;
  // An order that was sent may have spent them itself.
  const lacksPoints =
    status === ORDER_STATUS.NEW &&
    !FeatureFlagStore.hasWholeDollarPoints &&
    CartStore.hasPaymentType(PAYMENT_TYPES.LOYALTY) &&
    !CartStore.memberHasEnoughPointsForPurchase;

  function abandonOrder(): void {
    // First of all: the open payment tells since when it may be listed. A group's guest has none in the history.
    if (OrderStore.mayBePlaced && !GroupOrderStore.isGroupInvitee) PastOrdersStore.awaitOrder();
    // A host's guests get nothing, and only the host can tell them.
    GroupOrderStore.tellOfEnd();
    OrderStore.clearSessionData();
    // It may have been placed after all.
    PastOrdersStore.loadNewOrder();
    navigation.popToTop();
  }

  return (
    <>
      <AlertModal
        buttonText="Try again"
        message={CartStore.payment.errorMessage}
        onButtonPress={OrderStore.dismissPaymentError}
        show={status === ORDER_STATUS.PAYMENT_ERROR}
        title="Error with payment."
      />
      <AlertModal
        buttonText={canCancelPayment ? "Cancel Payment" : undefined}
        minHeight={220}
        onButtonPress={onCancelPayment}
        show={PROCESSING_STATUSES.includes(status)}
      >
        <View className="items-center gap-4">
          <Spinner size={40} />
          <Body textAlign="center" variant={3}>
            Your order is being processed
          </Body>
        </View>
      </AlertModal>
      <AlertModal
        buttonText="Return to Menu"
        message={ORDER_FAILED_MESSAGE}
        onButtonPress={abandonOrder}
        show={status === ORDER_STATUS.FATAL_ERROR}
        title="Unable to process order"
      />
      <AlertModal
        buttonText="Return to Menu"
        onButtonPress={abandonOrder}
        show={status === ORDER_STATUS.NETWORK_ERROR}
        title="Sorry we're still processing your order"
      >
        <View className="items-center gap-4 pb-3">
          <Body textAlign="center" variant={2}>
            We don’t want to keep you waiting so we’ll send an email confirmation as soon as your order is
            ready.
          </Body>
          <Body textAlign="center" variant={2}>
            Please check your email in a few minutes for confirmation of your order.
          </Body>
        </View>
      </AlertModal>
      <AlertModal
        buttonText="Got it"
        message="Unfortunately you don't have enough points to cover the entire transaction. Please choose another payment method."
        onButtonPress={() => CartStore.removeSplitPaymentType(PAYMENT_TYPES.LOYALTY)}
        show={lacksPoints}
        title="Insufficient Points"
      />
    </>
  );
});
