import { observer } from "mobx-react-lite";
import { AlertDialog, TextLink } from "@/components/ui";
import { ORDER_FAILED_MESSAGE, ORDER_STATUS, type OrderStatus } from "@/constants";
import { leaveGroup } from "@/screens/groupOrder/leaveGroup";
import { useRootStore } from "@/stores/RootStoreContext";

const NO_FAILURE: OrderStatus[] = [ORDER_STATUS.NEW, ORDER_STATUS.PROCESSING, ORDER_STATUS.SUBMITTED];

/** The payment's text promises an email, which only the host gets. */
const UNANSWERED =
  "Please check your internet connection, and ask your host whether it has arrived. If you try again, we'll send your order just as it is now.";

/** Tells a group's guest why their order wasn't added. The cart stays, for another try. */
export const GroupSubmissionFailure = observer(function GroupSubmissionFailure() {
  const stores = useRootStore();
  const { OrderStore } = stores;
  const { payment, status } = OrderStore;
  if (NO_FAILURE.includes(status)) return null;

  // The way out of a group that has ordered already.
  function handleLeave(): void {
    OrderStore.dismissPaymentError();
    leaveGroup(stores);
  }

  const isUnanswered = status === ORDER_STATUS.NETWORK_ERROR;
  return (
    <AlertDialog
      buttonText="Back to your order"
      message={isUnanswered ? UNANSWERED : payment.errorMessage || ORDER_FAILED_MESSAGE}
      onButtonPress={OrderStore.dismissPaymentError}
      title={isUnanswered ? "Sorry we're still processing your order" : "Unable to process order"}
      visible
    >
      {!isUnanswered && <TextLink onPress={handleLeave}>Leave the group and order by myself</TextLink>}
    </AlertDialog>
  );
});
