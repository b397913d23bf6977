import type { PlaceDetails } from "@/services/places";
import type { FoundAddress } from "@/stores/delivery/addressing";
import { AddressAutocompleteBody, type AddressAutocompleteBodyProps } from "./AddressAutocompleteBody";
import { getUnit } from "./getUnit";
import type { Place } from "./Place";

export type AddressPick = {
  address: FoundAddress;
  /** False while the address lacks its street number. */
  showAddressConfirmationScreen: boolean;
};

type AddressAutocompleteProps = Pick<
  AddressAutocompleteBodyProps,
  "countryCode" | "predefinedPlaces" | "predefinedPlacesTitle"
> & {
  onAddressSelect: (pick: AddressPick) => void;
  /** Follows the pick of an address without a street number, with the one that the guest may have meant, or "". */
  handleConfirmStreetAddress: (streetNumber: string) => void;
};

/** Finds an address to deliver to. */
export function AddressAutocomplete({
  onAddressSelect,
  handleConfirmStreetAddress,
  ...body
}: AddressAutocompleteProps) {
  function handlePress(place: Place, { address_components, geometry }: PlaceDetails): void {
    if ("address" in place) {
      onAddressSelect({ address: place.address, showAddressConfirmationScreen: true });
      return;
    }
    const terms = "terms" in place ? place.terms : [];
    const nameOf = (type: string) => address_components.find(({ types }) => types.includes(type))?.long_name;
    const streetNumber = nameOf("street_number");
    const route = nameOf("route");
    const address = {
      street: [streetNumber, route].filter(Boolean).join(" "),
      suburb: nameOf("locality"),
      state: nameOf("administrative_area_level_1") ?? "",
      postcode: nameOf("postal_code"),
      country: nameOf("country"),
      latitude: geometry.location.lat,
      longitude: geometry.location.lng,
      unit: nameOf("subpremise") ?? getUnit(terms),
    };
    onAddressSelect({ address, showAddressConfirmationScreen: !!streetNumber });
    if (streetNumber) return;

    const firstTerm = terms[0]?.value ?? "";
    // The address has the unit already: left in the number, it would be written twice.
    handleConfirmStreetAddress(firstTerm === route ? "" : firstTerm.replace(/^.*\/\s*(?=\d)/, ""));
  }

  return (
    <AddressAutocompleteBody {...body} minLength={5} onPress={handlePress} query={{ types: "address" }} />
  );
}
