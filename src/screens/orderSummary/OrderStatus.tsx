/*
 * Draws the status of the active order held in the store. Two hooks work beside the drawing: one
 * gets the order together with the ID that the confirmation holds and the navigation, the other
 * looks after updates. Until there is an order a loading view is shown; after that the order type
 * and `uiState` decide which sections appear.
 */
import { observer } from "mobx-react-lite";
import { ScrollView } from "react-native";
import { Box, Divider } from "@/components/legacy";
import { DELIVERY_ORDER_STATES, ORDER_TYPES } from "@/constants";
import { getUses24HourClock } from "@/services/clockStyle";
import type { ActiveOrder } from "@/stores/history/ActiveOrder";
import { useRootStore } from "@/stores/RootStoreContext";
import type { SummaryNavigation } from "./leaveForConfirmation";
import type { UiState } from "./orderProgress";
import { AddressDetailsSection } from "./sections/AddressDetailsSection";
import { ClosingLines } from "./sections/ClosingLines";
import { DeliveryHeaderSection } from "./sections/DeliveryHeaderSection";
import { DriverSection, MapSection } from "./sections/DriverSection";
import { LoadingView } from "./sections/LoadingView";
import { NonDeliveryHeaderSection } from "./sections/NonDeliveryHeaderSection";
import { toListedItem } from "./sections/OrderItemList";
import { OrderSummarySection } from "./sections/OrderSummarySection";
import { SpinToWinCta } from "./sections/SpinToWinCta";
import { useHandleOrderCompleteFlow } from "./useHandleOrderCompleteFlow";
import { useOrderUpdates } from "./useOrderUpdates";

type OrderStatusProps = { uiState: UiState; navigation: SummaryNavigation };

/** The body of the status screen: it finds the order that was just placed, and shows it as it moves on. */
export const OrderStatus = observer(function OrderStatus({ uiState, navigation }: OrderStatusProps) {
  const { OrderConfirmationState, PastOrdersStore } = useRootStore();
  // Missing until the store has found the order. Since this is an observer, the loading view gives
  // way as soon as it is set.
  const order = PastOrdersStore.currentActiveOrder;

  // Both hooks stand before the early return, because React needs the same hooks in each render,
  // and because they have to run while the order is still missing.
  useHandleOrderCompleteFlow({
    currentActiveOrder: order,
    orderIdFromConfirmation: OrderConfirmationState.orderId,
    navigation,
  });
  useOrderUpdates();

  if (!order) return <LoadingView />;
  // The states are ordered, so `>=` keeps driver and map on screen in the later stages too. A
  // catering delivery has a type of its own and gets neither.
  const hasDriver =
    order.orderType === ORDER_TYPES.DELIVERY && uiState >= DELIVERY_ORDER_STATES.PICKING_UP_ORDER;
  // The header stays outside the `ScrollView`, so it remains in place while the rest moves. For
  // the address, `restaurantDetails` steps in when the order has no `restaurant`.
  return (
    <Box bg="backgroundLight" flex={1}>
      <Header order={order} uiState={uiState} />
      <Divider />
      <ScrollView>
        <SpinToWinCta bg="white" mt="6px" navigation={navigation} />
        {hasDriver && (
          <>
            <DriverSection driverName={order.driverName} driverPhone={order.driverPhone} uiState={uiState} />
            <MapSection />
          </>
        )}
        {order.orderType !== ORDER_TYPES.DINE_IN && (
          <AddressDetailsSection
            deliveryAddress={order.deliveryAddress}
            deliveryNotes={order.deliveryNotes}
            deliveryTrackingUrl={order.deliveryTrackingUrl}
            orderType={order.orderType}
            restaurant={order.restaurant ?? order.restaurantDetails}
          />
        )}
        <OrderSummarySection orderId={order.id} orderItems={order.formattedOrderItems.map(toListedItem)} />
        <ClosingLines />
      </ScrollView>
    </Box>
  );
});

/** Catering has none. */
const Header = observer(function Header({ order, uiState }: { order: ActiveOrder; uiState: UiState }) {
  // The one value here that comes from the confirmation; the others belong to the order itself.
  const { orderPickupType } = useRootStore().OrderConfirmationState;
  const { estimatedDeliveryTime, orderType, pickupTime, status, table } = order;
  const uses24HourClock = getUses24HourClock();

  if (orderType === ORDER_TYPES.DELIVERY) {
    return <DeliveryHeaderSection {...{ estimatedDeliveryTime, uiState, uses24HourClock }} />;
  }
  // Past this line only pick-up and dine-in are left, the two types that the section below is
  // drawn for.
  if (orderType !== ORDER_TYPES.PICK_UP && orderType !== ORDER_TYPES.DINE_IN) return null;
  return (
    <NonDeliveryHeaderSection
      {...{ orderPickupType, orderType, pickupTime, status, table, uses24HourClock }}
    />
  );
});
