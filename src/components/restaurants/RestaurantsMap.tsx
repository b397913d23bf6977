import { useEffect, useRef, useState } from "react";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { checkPermission } from "@/services/location";
import { type MapControl, type MapRegion, MapView } from "@/services/map";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import type { restaurantPropTypes } from "../propTypes";
import { RestaurantsMapMarker } from "./RestaurantsMapMarker";
import type { SelectedLocation } from "./SelectedLocation";

const DEFAULT_SPANS = { latitudeDelta: 0.04, longitudeDelta: 0.03 };
const MOVE_MS = 350;
/** A pressed marker comes to stand this share of the map's height below the middle, to make room for its callout. */
const CALLOUT_ROOM = 0.15;

type RestaurantsMapProps = {
  /** Nearest first: where markers overlap, the nearest lies on top. */
  restaurants: readonly Restaurant[];
  onRestaurantSelect: (restaurant: Restaurant) => void;
  selectedLocation: SelectedLocation;
};

export function RestaurantsMap({ restaurants, onRestaurantSelect, selectedLocation }: RestaurantsMapProps) {
  const map = useRef<MapControl>(null);
  const lastRegion = useRef<MapRegion>(undefined);
  const [isReady, setIsReady] = useState(false);
  const [showsUserLocation, setShowsUserLocation] = useState(false);
  const { latitude, longitude } = selectedLocation;

  useEffect(() => void checkPermission().then(setShowsUserLocation), []);

  const fitToMarkers = useEffectEvent(() =>
    map.current?.fitTo(restaurants.map(({ latitude, longitude }) => ({ latitude, longitude }))),
  );
  // A new search moves the camera. The same restaurants in a new list leave it where the guest has put it.
  const ids = restaurants.map(({ id }) => id).join();
  useEffect(() => {
    if (isReady && ids) fitToMarkers();
  }, [isReady, ids, selectedLocation, fitToMarkers]);

  function handleMarkerPress(restaurant: restaurantPropTypes): void {
    const latitudeDelta = lastRegion.current?.latitudeDelta || DEFAULT_SPANS.latitudeDelta;
    const longitudeDelta = lastRegion.current?.longitudeDelta || DEFAULT_SPANS.longitudeDelta;
    const centre = {
      latitude: restaurant.latitude + CALLOUT_ROOM * latitudeDelta,
      longitude: restaurant.longitude,
    };
    map.current?.animateToRegion({ ...centre, latitudeDelta, longitudeDelta }, MOVE_MS);
  }

  return (
    <MapView
      initialRegion={{ latitude, longitude, ...DEFAULT_SPANS }}
      onReady={() => setIsReady(true)}
      onRegionChangeComplete={(region) => {
        lastRegion.current = region;
      }}
      ref={map}
      showsUserLocation={showsUserLocation}
    >
      {restaurants.map((restaurant, index) => (
        <RestaurantsMapMarker
          // Android gives a marker its place among the others only as it is made.
          key={`${restaurant.id} ${index}`}
          onMarkerPress={handleMarkerPress}
          onRestaurantSelect={onRestaurantSelect}
          restaurant={restaurant}
          selectedLocation={selectedLocation}
          zIndex={restaurants.length - index}
        />
      ))}
    </MapView>
  );
}
