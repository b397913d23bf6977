import { useIsFocused } from "@react-navigation/native";
import { runInAction } from "mobx";
import { useEffect } from "react";
import type { ActiveOrder } from "@/stores/history/ActiveOrder";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { leaveForConfirmation, type SummaryNavigation } from "./leaveForConfirmation";

/** The server takes a moment to list a new order: so long is waited after each load that lacks it. */
const PAUSES_MS = [500, 1000, 1500];

type OrderCompleteFlow = {
  currentActiveOrder: ActiveOrder | undefined;
  orderIdFromConfirmation: string | null;
  navigation: SummaryNavigation;
};

/** Makes the order that was just placed the one that is followed, and ends its checkout. The caller is an observer. */
export function useHandleOrderCompleteFlow({
  currentActiveOrder,
  orderIdFromConfirmation,
  navigation,
}: OrderCompleteFlow): void {
  const stores = useRootStore();
  const { CartStore, PaymentStore } = stores;
  // Under the confirmation of the next order, it would take that one over.
  const isLooking = useIsFocused() && !currentActiveOrder;
  const soughtId = isLooking ? orderIdFromConfirmation : null;
  const hasNewCard = !!soughtId && !!CartStore.payment.storePaymentMethod;
  const { restaurantId = "" } = CartStore;

  useEffect(() => {
    if (hasNewCard) PaymentStore.loadPaymentMethods({ restaurantId });
  }, [PaymentStore, hasNewCard, restaurantId]);

  useEffect(() => {
    if (!soughtId) return;
    let isCurrent = true;
    let pause: ReturnType<typeof setTimeout> | undefined;

    async function search([pauseMs, ...laterPauses]: number[]): Promise<void> {
      if (pauseMs === undefined) return leaveForConfirmation(navigation, stores.OrderConfirmationState);
      const { data } = await stores.PastOrdersStore.loadOrders();
      if (!isCurrent) return;
      const order = data?.activeOrders.find(({ id }) => id === soughtId);
      if (order) runInAction(() => takeOver(order, stores));
      else if (data) pause = setTimeout(search, pauseMs, laterPauses);
      else leaveForConfirmation(navigation, stores.OrderConfirmationState);
    }

    search(PAUSES_MS);
    return () => {
      isCurrent = false;
      clearTimeout(pause);
    };
  }, [navigation, soughtId, stores]);
}

function takeOver(order: ActiveOrder, { OrderStore, PastOrdersStore }: RootStore): void {
  PastOrdersStore.setCurrentActiveOrder(order);
  OrderStore.startNextOrder();
}
