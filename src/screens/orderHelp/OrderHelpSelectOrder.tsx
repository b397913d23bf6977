/*
 * Lists recent orders to pick from and offers a link for getting in touch. A reached step has
 * PastOrdersStore load the orders, and the store's loading and error decide which hint or failure
 * is drawn below the list. A picked order is stored before the flow moves on; the link starts a
 * support ticket in the same flow or opens the help desk, depending on a feature flag and on being
 * signed in.
 */
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { LoadFailure, Text } from "@/components/ui";
import { URL } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import { openHelpDesk } from "@/services/links";
import { useMarket } from "@/services/market";
import { useFeature } from "@/stores/flags/useFeature";
import type { PastOrder } from "@/stores/history/PastOrder";
import { useRootStore } from "@/stores/RootStoreContext";
import { OrderHelpPage } from "./OrderHelpPage";
import { OrderSelector } from "./OrderSelector";
import { useOrderHelpFlow } from "./useOrderHelpFlow";

const LOADING = "We're looking for your newest orders. ";
const MISSING =
  "If you can't see your order here, it may need a few more minutes to appear, or not be eligible for an online refund. ";

export const OrderHelpSelectOrder = observer(function OrderHelpSelectOrder() {
  const { MemberStore, OrderHelpStore, PastOrdersStore } = useRootStore();
  const flow = useOrderHelpFlow();
  const market = useMarket();
  // Kept apart from the store's loading, so that pulling to refresh doesn't also bring up the
  // page's state for a first load.
  const [refreshing, setRefreshing] = useState(false);
  // A ticket goes under the member's name and address.
  const takesTickets = useFeature("show-support-ticket-flow") && MemberStore.isSignedIn;

  // An order has to be over to be listed, and the lists may still have it as one under way.
  const { isReached } = flow;
  // Depends on the boolean and not on flow, which is a new object at every render and would start
  // a load each time.
  useEffect(() => {
    if (isReached) PastOrdersStore.loadOrders();
  }, [PastOrdersStore, isReached]);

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
    // goForward makes the same check, but too late for the line below: a press on a screen sliding
    // away would already have turned the request into a ticket.
    if (!flow.isCurrent()) return;
    OrderHelpStore.setIsSupportTicketFlow(true);
    flow.goForward();
  }

  // A failure takes the place of the loading or missing hint. OrderSelector is drawn either way,
  // so orders already in the store can still be picked.
  const hasFailed = !!PastOrdersStore.error;
  if (!isReached) return <GoBack />;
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
      <OrderSelector onSelect={handleOrderPress} />
      {hasFailed && (
        <LoadFailure
          onRetry={PastOrdersStore.loadOrders}
          what={PastOrdersStore.hasFailedToLoad ? "your orders" : "your newest orders"}
        />
      )}
      <Text className="px-8 pt-6 text-center text-sm leading-relaxed-1.5 text-grey-70">
        {!hasFailed && (PastOrdersStore.loading ? LOADING : MISSING)}
        Please{" "}
        <Text
          accessibilityRole="link"
          className="text-flame-grill-black underline"
          onPress={takesTickets ? startTicket : () => openHelpDesk(market, URL.EXTERNAL.HELP)}
        >
          get in touch
        </Text>{" "}
        if you need more info.
      </Text>
    </OrderHelpPage>
  );
});
