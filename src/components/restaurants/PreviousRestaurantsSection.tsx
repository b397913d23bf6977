import { View } from "react-native";
import { Text } from "@/components/ui";
import type { Position } from "@/stores/restaurants/distanceBetween";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { RestaurantRow } from "./RestaurantRow";

const MOST_SHOWN = 3;

type PreviousRestaurantsSectionProps = {
  restaurants?: readonly Restaurant[];
  onSelect: (restaurant: Restaurant) => void;
  locationForDistance?: Position;
};

export function PreviousRestaurantsSection({
  restaurants = [],
  onSelect,
  locationForDistance,
}: PreviousRestaurantsSectionProps) {
  if (restaurants.length === 0) return null;
  return (
    <View className="py-4">
      <Text accessibilityRole="header" className="px-4 text-sm font-semibold">
        Previous Restaurants
      </Text>
      {restaurants.slice(0, MOST_SHOWN).map((restaurant) => (
        <RestaurantRow
          distanceOrigin={locationForDistance}
          key={restaurant.id}
          onSelect={onSelect}
          restaurant={restaurant}
          street={restaurant.address.address1 || restaurant.address.suburb}
          testID={`previous-restaurant-${restaurant.id}`}
        />
      ))}
    </View>
  );
}
