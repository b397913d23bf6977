/*
 * Lists restaurants in the order given, without sorting or filtering, and reports the one that was
 * tapped.
 */
import { ScrollView } from "react-native";
import type { SelectedLocation } from "@/components/restaurants/SelectedLocation";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { RestaurantListItem } from "./RestaurantListItem";

type RestaurantsListProps = {
  /**
   * Ids must be unique, as they serve as keys. An empty list draws an empty scroll view.
   */
  restaurants: readonly Restaurant[];
  onRestaurantSelect: (restaurant: Restaurant) => void;
  selectedLocation?: SelectedLocation;
};

/**
 * Rows are all rendered at once and not as they scroll into view, which suits short lists.
 */
export function RestaurantsList({ restaurants, onRestaurantSelect, selectedLocation }: RestaurantsListProps) {
  return (
    <ScrollView>
      {restaurants.map((restaurant) => (
        <RestaurantListItem
          key={restaurant.id}
          onPress={() => onRestaurantSelect(restaurant)}
          restaurant={restaurant}
          selectedLocation={selectedLocation}
        />
      ))}
    </ScrollView>
  );
}
