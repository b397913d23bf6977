/*
 * Draws the section at the top of the orders tab. The past orders store supplies two lists and any
 * awaited order; these become one row of cards, and the awaited order becomes a note above them.
 * Texts and icons come from the card helpers, so this component only decides which parts appear.
 * As an observer it draws again when the store's lists change.
 */
import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { ActiveOrderCard } from "@/components/ui/ActiveOrderCard";
import { TextLink } from "@/components/ui/TextLink";
import { NAVIGATION, ORDER_TYPES } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";
import {
  describeHandover,
  formatOrderDate,
  formatOrderItems,
  formatOrderPrice,
  getActiveOrderTitle,
  getOrderIcon,
} from "./cardTexts";
import { describeAwaitedOrder } from "./describeAwaitedOrder";
import { NoOrders, OrdersHeading, OrdersNote } from "./OrdersHeading";
import { useOpenTracking } from "./useOpenTracking";

/** What the member has yet to get, and the way to help with any order. */
export const ActiveOrders = observer(function ActiveOrders() {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const { activeOrders, awaitedOrder, ordersBeingPrepared } = useRootStore().PastOrdersStore;
  // Orders being prepared stand before the other active ones. Both lists share one set of keys, so
  // an id must not occur in both.
  const orders = [...ordersBeingPrepared, ...activeOrders];
  // While there is news, the text for an empty section is held back: a member whose order is still
  // awaited must not read that there is none.
  const news = describeAwaitedOrder(awaitedOrder);
  const showsTracking = useFeature("show-delivery-tracking");
  const openTracking = useOpenTracking();

  return (
    <View className="mb-8">
      <OrdersHeading title="Active orders">
        <TextLink onPress={() => navigation.navigate(NAVIGATION.ORDER_HELP)} testID="orders-need-help-link">
          Need help?
        </TextLink>
      </OrdersHeading>
      <View className="gap-3">
        {news && <OrdersNote>{news}</OrdersNote>}
        {!news && orders.length === 0 && <NoOrders>You currently have no active orders.</NoOrders>}
        {orders.map((order) => {
          // Only the exact type DELIVERY counts, so a catering delivery gets no Track even with a
          // page. Without a url, onTrack is undefined.
          const url = showsTracking && order.orderType === ORDER_TYPES.DELIVERY && order.deliveryTrackingUrl;
          return (
            <ActiveOrderCard
              date={formatOrderDate(order)}
              details={describeHandover(order)}
              icon={getOrderIcon(order)}
              items={formatOrderItems(order)}
              key={order.id}
              onTrack={url ? () => openTracking(url) : undefined}
              price={formatOrderPrice(order.orderTotal)}
              testID={`active-order-${order.id}`}
              title={getActiveOrderTitle(order)}
            />
          );
        })}
      </View>
    </View>
  );
});
