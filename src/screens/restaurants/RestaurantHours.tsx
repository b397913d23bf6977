/*
 * Shows the trading hours in an accordion, with the order types on offer and the open status as
 * its children. All of it is read from the restaurant inside an `observer`, so the status can
 * change while the page is open.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { OpeningHoursAccordion, OrderTypeBadge, RestaurantOpenStatus } from "@/components/ui";
import type { Restaurant } from "@/stores/restaurants/Restaurant";

/** When a restaurant is open, and for what. */
export const RestaurantHours = observer(function RestaurantHours({ restaurant }: { restaurant: Restaurant }) {
  // Keeps the order of `openingHours`. The restaurant formats the hours itself; the accordion gets
  // a day and its text.
  const days = restaurant.openingHours.map((hours) => ({
    day: hours.day,
    hours: restaurant.formattedTradingHours(hours),
  }));
  // The badges are independent of each other, so a restaurant with none enabled shows just its
  // status.
  return (
    <OpeningHoursAccordion items={days} testID="restaurant-opening-hours">
      <View className="flex-row flex-wrap items-center justify-between gap-2">
        <View className="flex-row gap-1">
          {restaurant.pickUpEnabled && <OrderTypeBadge label="Pick up" testID="order-type-pick-up" />}
          {restaurant.deliveryEnabled && <OrderTypeBadge label="Delivery" testID="order-type-delivery" />}
          {restaurant.tableOrderingEnabled && <OrderTypeBadge label="Dine in" testID="order-type-dine-in" />}
        </View>
        <RestaurantOpenStatus isOpen={restaurant.openNow} testID="restaurant-open-status" />
      </View>
    </OpeningHoursAccordion>
  );
});
