/*
 * Shows the restaurant search as a screen of the sheet. The chosen restaurant goes to the callback
 * that the opening screen put in the route's params, if there is one, and then the screen goes
 * back.
 */
import { View } from "react-native";
import { RestaurantFinderContent } from "@/components/restaurants/RestaurantFinderContent";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import type { OrderSettingsScreenProps } from "./routes";

export function RestaurantFinder({ navigation, route }: OrderSettingsScreenProps<"RestaurantFinder">) {
  function handleSelect(restaurant: Restaurant): void {
    route.params?.onRestaurantSelect?.(restaurant);
    navigation.goBack();
  }

  return (
    <View className="flex-1 bg-warm-white-2 pt-[68px]">
      <RestaurantFinderContent
        analyticsLabel="order_settings_modal"
        onRestaurantSelect={handleSelect}
        testID="modal-restaurant-finder"
      />
    </View>
  );
}
