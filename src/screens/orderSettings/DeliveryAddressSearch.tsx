import { observer } from "mobx-react-lite";
import { useRef } from "react";
import { View } from "react-native";
import { usePreviousAddresses } from "@/components/delivery/usePreviousAddresses";
import { AddressAutocomplete, type AddressPick } from "@/components/places/AddressAutocomplete";
import { getConfig, getMarket } from "@/services/config";
import type { FoundAddress } from "@/stores/delivery/addressing";
import { useRootStore } from "@/stores/RootStoreContext";
import type { OrderSettingsScreenProps } from "./routes";

export const DeliveryAddressSearch = observer(function DeliveryAddressSearch({
  navigation,
}: OrderSettingsScreenProps<"DeliveryAddressSearch">) {
  const previousAddresses = usePreviousAddresses(useRootStore().DeliveryStore);
  const lastPicked = useRef<FoundAddress>(undefined);

  function handleAddressSelect({ address, showAddressConfirmationScreen }: AddressPick): void {
    lastPicked.current = address;
    if (showAddressConfirmationScreen) navigation.navigate("DeliveryDetails", { address });
  }

  function handleConfirmStreetAddress(streetNumber: string): void {
    const address = lastPicked.current;
    if (address) navigation.navigate("DeliveryStreetNumber", { address, streetNumber });
  }

  // With the field's own margin, that leaves the 100 px of the other address screens.
  return (
    <View className="flex-1 bg-warm-white-2 pt-[92px]">
      <AddressAutocomplete
        countryCode={getConfig().LOCATION_AUTOCOMPLETE_COUNTRY_CODE ?? getMarket()}
        handleConfirmStreetAddress={handleConfirmStreetAddress}
        onAddressSelect={handleAddressSelect}
        predefinedPlaces={previousAddresses}
        predefinedPlacesTitle="Previous addresses"
      />
    </View>
  );
});
