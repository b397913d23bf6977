import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { ActionButton, ActionButtonTray, Screen } from "@/components/legacy";
import { NAVIGATION } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import { useRootStore } from "@/stores/RootStoreContext";
import type { SummaryNavigation } from "./leaveForConfirmation";
import { OrderStatus } from "./OrderStatus";
import { findUnderWay, getUiState, isOrderDone } from "./orderProgress";

/**
 * The frame of the status screen: it follows an order until that is done, or the member leaves. The message that opens it
 * names none: without one that it could mean, the member sees all their orders.
 */
export const OrderSummaryLegacy = observer(function OrderSummaryLegacy({
  navigation,
}: {
  navigation: SummaryNavigation;
}) {
  const stores = useRootStore();
  const { MemberStore, OrderConfirmationState, PastOrdersStore } = stores;
  const [openedAsMember] = useState(MemberStore.isSignedIn);
  const hasLeft = openedAsMember && !MemberStore.isSignedIn;
  const order = PastOrdersStore.currentActiveOrder;
  const isDone = !!order && isOrderDone(order);

  const [hasLoaded, setHasLoaded] = useState(false);
  useEffect(() => {
    PastOrdersStore.loadOrders().then(() => setHasLoaded(true));
    return () => PastOrdersStore.setCurrentActiveOrder(undefined);
  }, [PastOrdersStore]);

  // An order that was just placed is looked for by itself.
  const isLost = hasLoaded && !order && !OrderConfirmationState.orderId && !hasLeft;
  useEffect(() => {
    if (!isLost) return;
    const [delivery, ...others] = findUnderWay(stores);
    if (delivery && others.length === 0) PastOrdersStore.setCurrentActiveOrder(delivery);
    else navigation.popTo(NAVIGATION.PAST_ORDERS);
  }, [PastOrdersStore, isLost, navigation, stores]);

  useEffect(() => {
    if (isDone) navigation.navigate(NAVIGATION.ORDER_COMPLETED);
  }, [isDone, navigation]);

  // The socket would go on with the token of the member who has left.
  if (hasLeft) return <GoBack />;
  return (
    <Screen
      backgroundColor="background"
      footer={
        <ActionButtonTray
          actionButton={<ActionButton onPress={navigation.goBack} title="Close" variant="dark" />}
        />
      }
    >
      <OrderStatus navigation={navigation} uiState={getUiState(order?.status)} />
    </Screen>
  );
});
