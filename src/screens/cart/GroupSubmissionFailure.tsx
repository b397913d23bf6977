import { observer } from "mobx-react-lite";
import { AlertDialog } from "@/components/ui";
import { ORDER_STATUS, type OrderStatus } from "@/constants";
import { useRootStore } from "@/stores/RootStoreContext";

const NO_FAILURE: OrderStatus[] = [ORDER_STATUS.NEW, ORDER_STATUS.PROCESSING, ORDER_STATUS.SUBMITTED];

/** Tells a group's guest why their order wasn't added. The cart stays, for another try. */
export const GroupSubmissionFailure = observer(function GroupSubmissionFailure() {
  const { OrderStore } = useRootStore();
  const { payment, status } = OrderStore;
  if (NO_FAILURE.includes(status)) return null;

  const reason =
    status === ORDER_STATUS.NETWORK_ERROR
      ? "We didn't hear back. Please check your internet connection and try again."
      : payment.errorMessage ||
        "Unfortunately we couldn't complete your order today. Please contact us for help.";
  return (
    <AlertDialog
      buttonText="Back to your order"
      message={reason}
      onButtonPress={OrderStore.dismissPaymentError}
      title="Unable to process order"
      visible
    />
  );
});
