import { observer } from "mobx-react-lite";
import { useState } from "react";
import { View } from "react-native";
import { Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { usePressInFront } from "@/components/ui/usePressInFront";
import { useTimeout } from "@/hooks/useTimeout";
import { MapMarker } from "@/services/map";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { RestaurantDetails } from "./RestaurantDetails";
import type { SelectedLocation } from "./SelectedLocation";

const FOOT = { x: 0.5, y: 1 };
const CALLOUT_WIDTH = 296;
/** By then the icon is drawn, and it never changes. */
const TRACKING_MS = 500;

type RestaurantsMapMarkerProps = {
  restaurant: Restaurant;
  onMarkerPress: (restaurant: Restaurant) => void;
  onRestaurantSelect: (restaurant: Restaurant) => void;
  selectedLocation: SelectedLocation;
  zIndex: number;
};

export const RestaurantsMapMarker = observer(function RestaurantsMapMarker({
  restaurant,
  onMarkerPress,
  onRestaurantSelect,
  selectedLocation,
  zIndex,
}: RestaurantsMapMarkerProps) {
  const [tracksContentChanges, setTracksContentChanges] = useState(true);
  const selectInFront = usePressInFront(() => onRestaurantSelect(restaurant));
  useTimeout(() => setTracksContentChanges(false), TRACKING_MS);

  const summary = (
    <View className="p-2">
      <RestaurantDetails restaurant={restaurant} selectedLocation={selectedLocation} type="callout">
        <Text className="text-base font-semibold underline">Select restaurant</Text>
      </RestaurantDetails>
    </View>
  );

  return (
    <MapMarker
      anchor={FOOT}
      callout={{ content: summary, width: CALLOUT_WIDTH, onPress: selectInFront }}
      id={restaurant.id}
      label={restaurant.formattedName ?? restaurant.formattedAddress}
      onPress={() => onMarkerPress(restaurant)}
      position={{ latitude: restaurant.latitude, longitude: restaurant.longitude }}
      tracksContentChanges={tracksContentChanges}
      zIndex={zIndex}
    >
      <View className="pointer-events-none" collapsable={false}>
        <icons.galbo height={48} width={30} />
      </View>
    </MapMarker>
  );
});
