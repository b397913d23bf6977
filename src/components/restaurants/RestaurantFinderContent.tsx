import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import { Keyboard, View } from "react-native";
// Unlike React Native's own, this one scrolls inside a sheet on Android.
import { ScrollView } from "react-native-gesture-handler";
import type { SearchControl } from "@/components/places/AddressAutocompleteBody";
import { LocationAutocomplete } from "@/components/places/LocationAutocomplete";
import { ChevronPattern, IconTextButton } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { getConfig, getMarket } from "@/services/config";
import { getLocationWithPermissionCheck } from "@/services/location";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Position } from "@/stores/restaurants/distanceBetween";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { isRecent } from "@/time/dateTime";
import { PreviousRestaurantsSection } from "./PreviousRestaurantsSection";
import { RestaurantResults, VIEW_TYPES, type ViewType } from "./RestaurantResults";
import type { SelectedLocation } from "./SelectedLocation";

const CURRENT_LOCATION = "Current location";
/** Who was away from the app for longer may be in another city. */
const HALF_AN_HOUR = 30 * 60_000;
const FIELD_ALONE = { height: 64, overflow: "hidden" } as const;
const NATURAL_HEIGHT = { flexGrow: 0 };

type PickEvent = (typeof ANALYTICS_EVENTS)["PREVIOUS_RESTAURANT_SELETED" | "FINDER_RESTAURANT_SELECTED"];

type RestaurantFinderContentProps = {
  onRestaurantSelect: (restaurant: Restaurant) => void;
  /** The search starts out here. */
  selectedLocation?: SelectedLocation;
  /** The `source` of the events that report a pick. */
  analyticsLabel?: string;
  testID?: string;
};

/** Finds restaurants near a place or near the guest. It fills its parent, and never navigates. */
export const RestaurantFinderContent = observer(function RestaurantFinderContent({
  onRestaurantSelect,
  selectedLocation,
  analyticsLabel = "find_restaurant",
  testID,
}: RestaurantFinderContentProps) {
  const lastKnownLocation = useLastKnownLocation();
  const cachedLocation = selectedLocation ? undefined : lastKnownLocation;
  const [searchedLocation, setSearchedLocation] = useState(selectedLocation ?? cachedLocation);
  const [isSearching, setIsSearching] = useState(!searchedLocation);
  const [hasSearchText, setHasSearchText] = useState(false);
  const [activeTab, setActiveTab] = useState<ViewType>(VIEW_TYPES.LIST);
  const [hasMap, setHasMap] = useState(false);
  const searchField = useRef<SearchControl>(null);
  /** Counts what the guest asks for: an answer to what was overtaken would take its place. */
  const searches = useRef(0);
  const [isLocating, setIsLocating] = useState(false);
  const distanceOrigin = useDevicePosition() ?? searchedLocation;
  const previousRestaurants = usePreviousRestaurants();

  const { RestaurantStore } = useRootStore();
  useEffect(() => RestaurantStore.loadMissingRestaurants(), [RestaurantStore]);

  if (activeTab === VIEW_TYPES.MAP && !hasMap) setHasMap(true);

  function overtake(): number {
    setIsLocating(false);
    return ++searches.current;
  }

  function searchAround(location: SelectedLocation): void {
    overtake();
    setSearchedLocation(location);
    setIsSearching(false);
    setActiveTab(VIEW_TYPES.LIST);
  }

  function handleFieldFocus(isFocused: boolean): void {
    if (isFocused) overtake();
    setIsSearching(isFocused);
  }

  async function searchAroundDevice(): Promise<void> {
    const search = overtake();
    setIsLocating(true);
    const position = await getLocationWithPermissionCheck({ mayAskToTurnOn: true });
    if (search !== searches.current) return;
    setIsLocating(false);
    if (!position) return;
    searchAround(toCurrentLocation(position));
    // Without a field, as after the finder has closed, the keyboard is somebody else's.
    if (!searchField.current) return;
    searchField.current.setAddressText(CURRENT_LOCATION);
    Keyboard.dismiss();
  }

  const pickReportedAs = (event: PickEvent) => (restaurant: Restaurant) => {
    analytics.track(event, { restaurantId: restaurant.id, source: analyticsLabel });
    onRestaurantSelect(restaurant);
  };

  const showsResults = !!searchedLocation && !isSearching;
  const showsPrevious = !showsResults && !hasSearchText && previousRestaurants.length > 0;

  return (
    <View className="flex-1" testID={testID}>
      {!showsResults && !showsPrevious && <ChevronPattern className="absolute bottom-0" />}
      <View className="px-4 py-2">
        <IconTextButton
          fullWidth
          icon={icons.nearMe}
          iconSize={20}
          loading={isLocating}
          onPress={() => void searchAroundDevice()}
          testID={testID ? `${testID}-use-current-location` : "use-current-location"}
        >
          Use current location
        </IconTextButton>
      </View>
      <LocationAutocomplete
        autoFocus={!showsResults}
        cachedLocation={cachedLocation}
        containerStyle={showsResults ? FIELD_ALONE : showsPrevious ? NATURAL_HEIGHT : undefined}
        controlRef={searchField}
        countryCode={getConfig().LOCATION_AUTOCOMPLETE_COUNTRY_CODE ?? getMarket()}
        onSearchTextChange={(text) => setHasSearchText(text !== "")}
        setLocation={searchAround}
        setSearchFocus={handleFieldFocus}
      />
      {showsPrevious && (
        <ScrollView contentContainerStyle={{ flexGrow: 1 }} keyboardShouldPersistTaps="handled">
          <PreviousRestaurantsSection
            locationForDistance={distanceOrigin}
            onSelect={pickReportedAs(ANALYTICS_EVENTS.PREVIOUS_RESTAURANT_SELETED)}
            restaurants={previousRestaurants}
          />
          <ChevronPattern className="mt-auto" />
        </ScrollView>
      )}
      {showsResults && (
        <RestaurantResults
          activeTab={activeTab}
          distanceOrigin={distanceOrigin}
          hasMap={hasMap}
          onSelect={pickReportedAs(ANALYTICS_EVENTS.FINDER_RESTAURANT_SELECTED)}
          onTabChange={setActiveTab}
          searchedLocation={searchedLocation}
          testID={testID ?? "restaurant-finder"}
        />
      )}
    </View>
  );
});

function useLastKnownLocation(): SelectedLocation | undefined {
  const { currentLocation, locatedAt } = useRootStore().LocationStore;
  const startsThere = useFeature("default-to-current-location-address-autocomplete");
  return startsThere && currentLocation && isRecent(locatedAt, HALF_AN_HOUR)
    ? toCurrentLocation(currentLocation)
    : undefined;
}

/** Read once. A guest who hasn't said yet whether the app may know it is asked now. */
function useDevicePosition(): Position | null {
  const [position, setPosition] = useState<Position | null>(null);
  useEffect(() => void getLocationWithPermissionCheck().then(setPosition), []);
  return position;
}

function usePreviousRestaurants(): readonly Restaurant[] {
  const { isSignedIn, profile } = useRootStore().MemberStore;
  const areKept = useFeature("save-order-addresses-and-restaurants");
  return areKept && isSignedIn && profile?.hasAvailableRestaurants ? profile.availableRestaurants : [];
}

function toCurrentLocation({ latitude, longitude }: Position): SelectedLocation {
  return { name: CURRENT_LOCATION, latitude, longitude };
}
