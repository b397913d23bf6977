import { ORDER_STATUS } from "@/constants";
import type { RootStore } from "../RootStore";

/** Whether the app may restart into an update: not while an order is put together, paid, confirmed or followed. */
export function canRestart({
  CartStore,
  OrderConfirmationState,
  OrderStore,
  PastOrdersStore,
}: RootStore): boolean {
  return (
    CartStore.isEmpty &&
    OrderStore.status === ORDER_STATUS.NEW &&
    // The status is "NEW" again before the confirmation opens.
    !OrderConfirmationState.fulfilment &&
    !PastOrdersStore.currentActiveOrder
  );
}
