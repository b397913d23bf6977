/*
 * Narrows the shared address search to a name and a position. The body finds the place and its
 * details, and `handlePress` reduces both to one `LocatedPosition` for `setLocation`.
 */
import type { PlaceDetails } from "@/services/places";
import { AddressAutocompleteBody, type AddressAutocompleteBodyProps } from "./AddressAutocompleteBody";
import type { Coordinates, Place } from "./Place";

export type LocatedPosition = Coordinates & { name: string };

type LocationAutocompleteProps = Pick<
  AddressAutocompleteBodyProps,
  | "autoFocus"
  | "cachedLocation"
  | "containerStyle"
  | "controlRef"
  | "countryCode"
  | "ListFooterComponent"
  | "onSearchTextChange"
  | "setSearchFocus"
> & { setLocation: (position: LocatedPosition) => void };

/** Finds any place, a suburb as well as a door, to look for restaurants around. */
export function LocationAutocomplete({ setLocation, ...body }: LocationAutocompleteProps) {
  // The body itself only reports true to `setSearchFocus`, so the pick has to report the false
  // that ends the search. The name is the row's full description, such as "Carlton VIC,
  // Australia".
  function handlePress({ description }: Place, { geometry: { location } }: PlaceDetails): void {
    body.setSearchFocus?.(false);
    setLocation({ name: description, latitude: location.lat, longitude: location.lng });
  }

  return <AddressAutocompleteBody {...body} onPress={handlePress} useLocationServices />;
}
