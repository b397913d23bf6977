import { observer } from "mobx-react-lite";
import { useState } from "react";
import { LoadFailure, Text } from "@/components/ui";
import { URL } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import { openOutside } from "@/services/links";
import { useFeature } from "@/stores/flags/useFeature";
import type { PastOrder } from "@/stores/history/PastOrder";
import { useRootStore } from "@/stores/RootStoreContext";
import { OrderHelpPage } from "./OrderHelpPage";
import { OrderSelector } from "./OrderSelector";
import { useOrderHelpFlow } from "./useOrderHelpFlow";

export const OrderHelpSelectOrder = observer(function OrderHelpSelectOrder() {
  const { MemberStore, OrderHelpStore, PastOrdersStore } = useRootStore();
  const flow = useOrderHelpFlow();
  const [refreshing, setRefreshing] = useState(false);
  // A ticket goes under the member's name and address.
  const takesTickets = useFeature("show-support-ticket-flow") && MemberStore.isSignedIn;

  async function handleRefresh(): Promise<void> {
    setRefreshing(true);
    await PastOrdersStore.loadOrders();
    setRefreshing(false);
  }

  function handleOrderPress(order: PastOrder): void {
    OrderHelpStore.setOrder(order);
    flow.goForward();
  }

  function startTicket(): void {
    if (!flow.isCurrent()) return;
    OrderHelpStore.setIsSupportTicketFlow(true);
    flow.goForward();
  }

  if (!flow.isReached) return <GoBack />;
  return (
    <OrderHelpPage
      contentContainerStyle={{ paddingHorizontal: 0, paddingTop: 8 }}
      loading={PastOrdersStore.loading && !PastOrdersStore.loaded && !refreshing}
      onBack={flow.goBack}
      onRefresh={handleRefresh}
      refreshing={refreshing}
      testID="order-help-select-order-screen"
      title="Which order?"
    >
      {PastOrdersStore.hasFailedToLoad ? (
        <LoadFailure onRetry={PastOrdersStore.loadOrders} what="your orders" />
      ) : (
        <>
          <OrderSelector onSelect={handleOrderPress} />
          <Text className="px-8 pt-6 text-center text-sm leading-relaxed-1.5 text-grey-70">
            If you can't see your order here, it probably means it's not eligible for an online refund. Please{" "}
            <Text
              accessibilityRole="link"
              className="text-flame-grill-black underline"
              onPress={takesTickets ? startTicket : openHelpDesk}
            >
              get in touch
            </Text>{" "}
            if you need more info.
          </Text>
        </>
      )}
    </OrderHelpPage>
  );
});

function openHelpDesk(): void {
  openOutside(URL.EXTERNAL.HELP);
}
