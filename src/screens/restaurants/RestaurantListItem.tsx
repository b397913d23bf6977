/*
 * Draws one row of a restaurant list: an icon with the distance under it, and the restaurant's
 * details beside them. The whole row is a single button, and what a press does is up to the
 * caller.
 */
import { View } from "react-native";
import { Body, TouchableOpacity } from "@/components/legacy";
import { RestaurantDetails } from "@/components/restaurants/RestaurantDetails";
import type { SelectedLocation } from "@/components/restaurants/SelectedLocation";
import { useFormattedDistance } from "@/components/restaurants/useFormattedDistance";
import { icons } from "@/components/ui/icons";
import type { Restaurant } from "@/stores/restaurants/Restaurant";

type RestaurantListItemProps = {
  restaurant: Restaurant;
  onPress: () => void;
  /**
   * Without a point the row is still drawn; the point is passed to the distance hook and to the
   * details.
   */
  selectedLocation?: SelectedLocation;
};

export function RestaurantListItem({ restaurant, onPress, selectedLocation }: RestaurantListItemProps) {
  // May be empty. `!!` below then leaves the distance out, where a bare empty string would land
  // outside a text element, which React Native does not allow.
  const distance = useFormattedDistance(restaurant, selectedLocation);
  return (
    <TouchableOpacity accessibilityRole="button" onPress={onPress}>
      <View className="flex-row gap-3 px-4.5 py-3">
        <View className="w-12 items-center gap-1">
          <icons.galbo height={38} width={30} />
          {!!distance && <Body variant={5}>{distance}</Body>}
        </View>
        <View className="flex-1">
          <RestaurantDetails restaurant={restaurant} selectedLocation={selectedLocation} />
        </View>
      </View>
    </TouchableOpacity>
  );
}
