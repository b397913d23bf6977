/*
 * Puts the order settings form into a route of the app's navigation. Closing it reports the
 * dismissal and goes back, while a confirmed address or a chosen restaurant is only reported. What
 * follows a save is up to the opener, whose `onConfirm` comes through the route's params.
 */
import { ANALYTICS_EVENTS } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { OrderSettingsSheetContent } from "./OrderSettingsSheetContent";

export type OrderSettingsSheetProps = {
  navigation: { goBack(): void };
  route: { params?: RouteParams["OrderSettingsSheet"] };
};

/** How, where and when the guest gets the order. */
export function OrderSettingsSheet({ navigation, route }: OrderSettingsSheetProps) {
  function handleClose(): void {
    analytics.track(ANALYTICS_EVENTS.ORDER_SETTINGS_DISMISSED);
    navigation.goBack();
  }

  return (
    <OrderSettingsSheetContent
      onClose={handleClose}
      onConfirm={route.params?.onConfirm}
      onDeliveryAddressConfirmed={reportAddress}
      onRestaurantSelected={reportRestaurant}
    />
  );
}

/**
 * Uses nothing of the component, so it stands outside and stays the same function from render to
 * render.
 */
function reportAddress(): void {
  analytics.track(ANALYTICS_EVENTS.DELIVERY_ADDRESS_CONFIRMED);
}

function reportRestaurant({ id, name }: Restaurant): void {
  analytics.track(ANALYTICS_EVENTS.RESTAURANT_SELECTED, { restaurantId: id, restaurantName: name });
}
