import type { RootStore } from "../RootStore";

/**
 * Whether the app may restart into an update: not while an order is put together, paid, confirmed or followed, nor while
 * one waits for a member to sign in again. It would end a group too.
 */
export function canRestart({
  CartStore,
  GroupOrderStore,
  OrderConfirmationState,
  OrderStore,
  PastOrdersStore,
}: RootStore): boolean {
  return (
    CartStore.isEmpty &&
    !GroupOrderStore.isInGroup &&
    !OrderStore.needsScreen &&
    !OrderStore.interruptedOrder &&
    !OrderConfirmationState.fulfilment &&
    !PastOrdersStore.currentActiveOrder
  );
}
