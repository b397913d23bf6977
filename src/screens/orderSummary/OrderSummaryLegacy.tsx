import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { ActionButton, ActionButtonTray, Screen } from "@/components/legacy";
import { NAVIGATION } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import { useRootStore } from "@/stores/RootStoreContext";
import type { SummaryNavigation } from "./leaveForConfirmation";
import { OrderStatus } from "./OrderStatus";
import { getUiState, isOrderDone } from "./orderProgress";

/** The frame of the status screen: it follows an order until that is done, or the member leaves. */
export const OrderSummaryLegacy = observer(function OrderSummaryLegacy({
  navigation,
}: {
  navigation: SummaryNavigation;
}) {
  const { MemberStore, PastOrdersStore } = useRootStore();
  const [openedAsMember] = useState(MemberStore.isSignedIn);
  const order = PastOrdersStore.currentActiveOrder;
  const isDone = !!order && isOrderDone(order);

  useEffect(() => {
    PastOrdersStore.loadOrders();
    return () => PastOrdersStore.setCurrentActiveOrder(undefined);
  }, [PastOrdersStore]);

  useEffect(() => {
    if (isDone) navigation.navigate(NAVIGATION.ORDER_COMPLETED);
  }, [isDone, navigation]);

  // The socket would go on with the token of the member who has left.
  if (openedAsMember && !MemberStore.isSignedIn) return <GoBack />;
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
