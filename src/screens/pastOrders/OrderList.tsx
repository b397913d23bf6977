/*
 * Chooses what the orders tab shows: a failure, a prompt to sign in, or one scrolling list. In
 * that list the header carries the active orders and the notes, the rows are the history, and the
 * footer counts them. The "order-summary" flag decides whether orders being prepared go to the
 * section above or stay among the rows, and where the news of an awaited order is told.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { FlatList, View } from "react-native";
import { SignInPrompt } from "@/components/loyalty/SignInPrompt";
import { CartActionButtonSpacer } from "@/components/ui/CartActionButton";
import { LoadFailure } from "@/components/ui/LoadFailure";
import { PullToRefresh } from "@/components/ui/PullToRefresh";
import { Text } from "@/components/ui/Text";
import { NAVIGATION } from "@/constants";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";
import { ActiveOrders } from "./ActiveOrders";
import { describeAwaitedOrder } from "./describeAwaitedOrder";
import { NoOrders, OrdersHeading, OrdersNote } from "./OrdersHeading";
import { PreviousOrder } from "./PreviousOrder";

/**
 * The padding belongs to the list's content and scrolls with it. The layout around the list is
 * given zero insets, so the two don't add up.
 */
const INSETS = { paddingHorizontal: 16, paddingTop: 32, paddingBottom: 24 };

/** A card matches its order against the menu, so only those near the screen are drawn. */
const FIRST_CARDS = 6;
/**
 * Measured in heights of the list: the visible one, two above it and two below.
 */
const SCREENS_DRAWN = 5;

type OrderListProps = { refreshing: boolean; onRefresh: () => void };

/** The orders on their way, and under them the member's history, however long that is. */
export const OrderList = observer(function OrderList({ refreshing, onRefresh }: OrderListProps) {
  const { MemberStore, PastOrdersStore } = useRootStore();
  const { awaitedOrder, error, hasFailedToLoad, loaded, loadOrders } = PastOrdersStore;
  const showsActiveOrders = useFeature("order-summary");
  // With the flag on, ActiveOrders draws those being prepared, so they are dropped here lest they
  // appear twice. With it off, they have no other place and stay.
  const orders = PastOrdersStore.orders.filter((order) => !showsActiveOrders || !order.isBeingPrepared);
  const news = showsActiveOrders ? undefined : describeAwaitedOrder(awaitedOrder);
  // One Set for as long as the list lives. It is changed in place, which draws nothing anew, and
  // it has to be created before the early returns below, as hooks must run in the same order each
  // time.
  const [expandedIds] = useState(() => new Set<string>());

  if (hasFailedToLoad) return <LoadFailure className="px-4 pt-8" onRetry={loadOrders} what="your orders" />;
  // A session can end while the tab is open. Empty lists would tell the member that their order is gone.
  if (!MemberStore.isSignedIn && !loaded)
    return <SignInPrompt landingScreen={NAVIGATION.PAST_ORDERS} purpose="see your orders" />;
  return (
    <FlatList
      contentContainerStyle={INSETS}
      data={orders}
      initialNumToRender={FIRST_CARDS}
      keyExtractor={({ id }) => id}
      ListEmptyComponent={news ? null : <NoOrders>You currently have no previous orders.</NoOrders>}
      ListFooterComponent={<ListEnd count={orders.length} />}
      ListHeaderComponent={
        <>
          {error && <LoadFailure className="pb-8" onRetry={loadOrders} what="your newest orders" />}
          {showsActiveOrders && <ActiveOrders />}
          <OrdersHeading title="Previous orders" />
          {news && (
            <View className="pb-3">
              <OrdersNote>{news}</OrdersNote>
            </View>
          )}
        </>
      }
      refreshControl={<PullToRefresh onRefresh={onRefresh} refreshing={refreshing} />}
      renderItem={({ item }) => (
        <View className="pb-3">
          <PreviousOrder expandedIds={expandedIds} order={item} />
        </View>
      )}
      showsVerticalScrollIndicator={false}
      testID="orders-list"
      windowSize={SCREENS_DRAWN}
    />
  );
});

function ListEnd({ count }: { count: number }) {
  return (
    <>
      {count > 0 && (
        <Text className="pt-3 text-center text-sm text-grey-70">
          {`Showing latest ${count} ${count === 1 ? "order" : "orders"}`}
        </Text>
      )}
      <CartActionButtonSpacer />
    </>
  );
}
