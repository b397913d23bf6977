import { observer } from "mobx-react-lite";
import { LocationDistanceAlert } from "@/components/restaurants/LocationDistanceAlert";
import { OrderSettingSummary, OrderTypePicker, Pressable } from "@/components/ui";
import { ANALYTICS_EVENTS, ORDER_TIMES } from "@/constants";
import { analytics } from "@/services/analytics";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { useCartSheet } from "./useCartSheet";

/** Where, how and when the guest gets the order. A press opens these settings. */
export const CartOrderSettings = observer(function CartOrderSettings() {
  const stores = useRootStore();
  const { showOrderSettings } = useCartSheet();
  const { fulfilmentOrEmpty, isDelivery, isDineIn, orderType, restaurant } = stores.OrderingContextStore;
  const address = stores.DeliveryStore.deliveryAddress;

  function handlePress(): void {
    analytics.track(ANALYTICS_EVENTS.ORDER_SETTINGS_OPENED, { location: "Cart" });
    showOrderSettings();
  }

  if (!orderType) {
    return (
      <OrderTypePicker
        hasRestaurant={false}
        location="Select the order type"
        onPress={handlePress}
        variant="light"
      />
    );
  }

  return (
    <Pressable accessibilityHint="Opens the order settings" accessibilityRole="button" onPress={handlePress}>
      <OrderSettingSummary
        alertSlot={<LocationDistanceAlert showInfoWhenGeoDisabled />}
        deliveryAddress={
          address && { street: address.formattedStreet, suburb: address.formattedSuburbStatePostcode }
        }
        orderType={isDelivery ? "delivery" : isDineIn ? "dine-in" : "pick-up"}
        restaurantAddress={restaurant?.formattedAddress}
        restaurantName={restaurant?.formattedName}
        scheduleTime={describeSchedule(stores)}
        tableNumber={fulfilmentOrEmpty.tableNumber}
      />
    </Pressable>
  );
});

function describeSchedule({ CartStore, DeliveryStore, OrderingContextStore }: RootStore): string {
  const { fulfilmentOrEmpty, isDelivery, isPickUp } = OrderingContextStore;
  if (isPickUp && !fulfilmentOrEmpty.isAsap) return CartStore.estimatedPickUpTime ?? ORDER_TIMES.ASAP;
  const duration = isDelivery && DeliveryStore.formattedDeliveryTime;
  return duration ? `${duration} delivery` : ORDER_TIMES.ASAP;
}
