import { observer } from "mobx-react-lite";
import { ScrollView } from "react-native-gesture-handler";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Position } from "@/stores/restaurants/distanceBetween";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { NoRestaurantResults } from "./NoRestaurantResults";
import { RestaurantRow } from "./RestaurantRow";
import type { SelectedLocation } from "./SelectedLocation";

const MOST_RESULTS = 8;

type RestaurantResultsProps = {
  searchedLocation: SelectedLocation;
  distanceOrigin?: Position;
  onSelect: (restaurant: Restaurant) => void;
  testID: string;
};

/** The restaurants nearest to a place. */
export const RestaurantResults = observer(function RestaurantResults({
  searchedLocation,
  distanceOrigin,
  onSelect,
  testID,
}: RestaurantResultsProps) {
  const results = useRootStore().RestaurantStore.closestRestaurants(searchedLocation, MOST_RESULTS);
  if (results.length === 0) return <NoRestaurantResults locationName={searchedLocation.name} />;
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: 48 }} testID={`${testID}-list`}>
      {results.map(({ restaurant }) => (
        <RestaurantRow
          distanceOrigin={distanceOrigin}
          key={restaurant.id}
          onSelect={onSelect}
          restaurant={restaurant}
          testID={`restaurant-${restaurant.id}`}
        />
      ))}
    </ScrollView>
  );
});
