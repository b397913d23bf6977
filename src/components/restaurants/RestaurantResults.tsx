import { observer } from "mobx-react-lite";
import { View } from "react-native";
// Unlike React Native's own, this one scrolls inside a sheet on Android.
import { ScrollView } from "react-native-gesture-handler";
import { tv } from "tailwind-variants/lite";
import { LoadingSpinner } from "@/components/legacy";
import { LoadFailure, TabBar } from "@/components/ui";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Position } from "@/stores/restaurants/distanceBetween";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { NoRestaurantResults } from "./NoRestaurantResults";
import { RestaurantRow } from "./RestaurantRow";
import { RestaurantsMap } from "./RestaurantsMap";
import type { SelectedLocation } from "./SelectedLocation";

export const VIEW_TYPES = { LIST: "list", MAP: "map" } as const;
export type ViewType = (typeof VIEW_TYPES)[keyof typeof VIEW_TYPES];

const TABS = [
  { value: VIEW_TYPES.LIST, label: "List view" },
  { value: VIEW_TYPES.MAP, label: "Map view" },
];
const MOST_RESULTS = 8;

// Hidden, it keeps its size: a map without one can't fit its markers.
const mapArea = tv({
  base: "absolute inset-0",
  variants: { isHidden: { true: "pointer-events-none opacity-0 web:invisible" } },
});

type RestaurantResultsProps = {
  searchedLocation: SelectedLocation;
  distanceOrigin?: Position;
  activeTab: ViewType;
  onTabChange: (tab: ViewType) => void;
  /** A map is dear: there is none until the guest has asked for it. */
  hasMap: boolean;
  onSelect: (restaurant: Restaurant) => void;
  testID: string;
};

/** The restaurants nearest to a place, as a list or on a map. */
export const RestaurantResults = observer(function RestaurantResults({
  searchedLocation,
  distanceOrigin,
  activeTab,
  onTabChange,
  hasMap,
  onSelect,
  testID,
}: RestaurantResultsProps) {
  const { RestaurantStore } = useRootStore();
  const results = RestaurantStore.closestRestaurants(searchedLocation, MOST_RESULTS);
  if (results.length === 0 && !RestaurantStore.loaded) {
    return RestaurantStore.error ? (
      <LoadFailure onRetry={RestaurantStore.loadRestaurants} what="our restaurants" />
    ) : (
      <LoadingSpinner what="restaurants" />
    );
  }
  if (results.length === 0) return <NoRestaurantResults locationName={searchedLocation.name} />;

  const restaurants = results.map(({ restaurant }) => restaurant);
  const showsList = activeTab === VIEW_TYPES.LIST;
  return (
    <>
      <TabBar activeTab={activeTab} onTabChange={onTabChange} tabs={TABS} testID={`${testID}-tabs`} />
      <View className="flex-1">
        {hasMap && (
          // Collapsable, it would be there on Android only while hidden, and the map would restart at each change of tab.
          <View aria-hidden={showsList} className={mapArea({ isHidden: showsList })} collapsable={false}>
            <RestaurantsMap
              onRestaurantSelect={onSelect}
              restaurants={restaurants}
              selectedLocation={searchedLocation}
            />
          </View>
        )}
        {showsList && (
          <ScrollView contentContainerStyle={{ paddingBottom: 48 }}>
            {restaurants.map((restaurant) => (
              <RestaurantRow
                distanceOrigin={distanceOrigin}
                key={restaurant.id}
                onSelect={onSelect}
                restaurant={restaurant}
                testID={`restaurant-${restaurant.id}`}
              />
            ))}
          </ScrollView>
        )}
      </View>
    </>
  );
});
