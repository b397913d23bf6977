import { observer } from "mobx-react-lite";
import { type ReactNode, type Ref, useImperativeHandle } from "react";
import { Keyboard, type StyleProp, View, type ViewStyle } from "react-native";
// Unlike React Native's own, this one scrolls inside a sheet on Android.
import { ScrollView } from "react-native-gesture-handler";
import { InPageMessage, ModalSheetKeyboardSpacer, Text } from "@/components/ui";
import type { PlaceDetails, PlaceQuery } from "@/services/places";
import { useFeature } from "@/stores/flags/useFeature";
import type { Coordinates, CurrentLocationPlace, Place, PredefinedPlace } from "./Place";
import { PlaceRow } from "./PlaceRow";
import { PlaceSearchField } from "./PlaceSearchField";
import { useCertificateFingerprint } from "./useCertificateFingerprint";
import { useCurrentLocationPlace } from "./useCurrentLocationPlace";
import { usePlaceSearch } from "./usePlaceSearch";

const FILL = { flex: 1 };

export type SearchControl = {
  /** Puts a text into the field without searching for it. */
  setAddressText(text: string): void;
};

export type AddressAutocompleteBodyProps = {
  /** "au" or "nz". */
  countryCode: string;
  onPress: (place: Place, details: PlaceDetails) => void;
  /** The fewest characters that are searched for. */
  minLength?: number;
  placeholder?: string;
  /** False keeps the keyboard away when the search first shows, also if its field is empty. */
  autoFocus?: boolean;
  /** Listed while there are no suggestions. */
  predefinedPlaces?: PredefinedPlace[];
  predefinedPlacesTitle?: string;
  query?: Omit<PlaceQuery, "countryCode">;
  /** Offers "Current location", where the flag allows it. The guest is never asked for it. */
  useLocationServices?: boolean;
  /** The search starts out at this position, as "Current location", and the device isn't asked. */
  cachedLocation?: Coordinates | null;
  controlRef?: Ref<SearchControl>;
  /** The guest has touched, typed in or cleared the field. */
  setSearchFocus?: (isFocused: boolean) => void;
  onSearchTextChange?: (text: string) => void;
  /** Stands below the rows while there are no suggestions. */
  ListFooterComponent?: ReactNode;
  /** In place of filling its parent and leaving room for the keyboard. */
  containerStyle?: StyleProp<ViewStyle>;
};

/** A search field, 64 high with its margins, and below it the places that fit. */
export function AddressAutocompleteBody(props: AddressAutocompleteBodyProps) {
  const fingerprint = useCertificateFingerprint();
  return fingerprint ? <PlaceSearch {...props} fingerprint={fingerprint} /> : null;
}

const PlaceSearch = observer(function PlaceSearch({
  fingerprint,
  countryCode,
  onPress,
  minLength = 3,
  placeholder = "Search by location",
  autoFocus = true,
  predefinedPlaces = [],
  predefinedPlacesTitle,
  query,
  useLocationServices = false,
  cachedLocation,
  controlRef,
  setSearchFocus,
  onSearchTextChange,
  ListFooterComponent,
  containerStyle,
}: AddressAutocompleteBodyProps & { fingerprint: string }) {
  const offersCurrentLocation = useFeature("default-to-current-location-address-autocomplete");
  const currentLocation = useCurrentLocationPlace({
    isWanted: useLocationServices && offersCurrentLocation,
    cachedLocation,
    onReturn: () => changeText(""),
  });
  const search = usePlaceSearch({
    fingerprint,
    initialText: currentLocation?.description ?? "",
    minLength,
    query: { ...query, countryCode },
  });
  useImperativeHandle(controlRef, () => ({ setAddressText: search.show }));

  function changeText(text: string): void {
    search.type(text);
    onSearchTextChange?.(text);
  }

  function handleType(text: string): void {
    setSearchFocus?.(true);
    changeText(text);
  }

  function handleClear(): void {
    Keyboard.dismiss();
    handleType("");
  }

  async function handlePick(place: Place): Promise<void> {
    const details = "place_id" in place ? await search.getDetails(place) : toDetails(place);
    if (!details) return;
    Keyboard.dismiss();
    search.finish(place.description);
    onPress(place, details);
  }

  const hasSuggestions = search.predictions.length > 0;
  const knownPlaces =
    currentLocation && !search.text ? [currentLocation, ...predefinedPlaces] : predefinedPlaces;
  const places: Place[] = hasSuggestions ? search.predictions : knownPlaces;
  const title = (!hasSuggestions && predefinedPlacesTitle) || "Suggestions";

  return (
    <View style={containerStyle ?? FILL}>
      <PlaceSearchField
        autoFocus={autoFocus && !search.text}
        isBusy={search.status === "asking" || search.status === "picking"}
        onChangeText={handleType}
        onClear={handleClear}
        onFocus={() => search.text && setSearchFocus?.(true)}
        onTouchStart={() => setSearchFocus?.(true)}
        placeholder={placeholder}
        value={search.text}
      />
      <ScrollView keyboardShouldPersistTaps="handled">
        <View className="px-4">
          {search.status === "failed" && (
            <InPageMessage
              body="We can't search for places right now."
              linkText="Try again"
              onLinkPress={search.suggest}
              variant="error"
            />
          )}
          {search.status === "answered" && !hasSuggestions && (
            <Text aria-live="polite" className="py-4 text-base text-grey-70">
              We couldn't find that place.
            </Text>
          )}
          {(hasSuggestions || predefinedPlaces.length > 0) && (
            <Text accessibilityRole="header" className="pb-1 pt-4 text-sm font-semibold">
              {title}
            </Text>
          )}
          {places.map((place, index) => (
            <PlaceRow
              key={`${index} ${place.description}`}
              onPress={() => void handlePick(place)}
              place={place}
            />
          ))}
        </View>
        {!hasSuggestions && ListFooterComponent}
        {!containerStyle && <ModalSheetKeyboardSpacer baseMinHeight={48} />}
      </ScrollView>
    </View>
  );
});

/** Where these are is known without asking. */
function toDetails(place: PredefinedPlace | CurrentLocationPlace): PlaceDetails {
  const location =
    "address" in place
      ? { lat: place.address.latitude, lng: place.address.longitude }
      : place.geometry.location;
  return { address_components: [], geometry: { location } };
}
