/*
 * Lets a guest search for a delivery address, complete it and save it to the order. Everything
 * entered goes into a trial `Delivery`, apart from the order, until `handleSave` confirms it. The
 * form moves between three modes: search, street number and confirmation. A pick with a street
 * number goes straight to confirmation, one without it asks for the number first, and a refusal
 * shows the confirmation with its reason in place of either step after the search. Loading and
 * deliverability are read from the stores, so the form redraws itself when an answer arrives.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { View } from "react-native";
import { useDeliveryTrial } from "@/components/delivery/useDeliveryTrial";
import { usePreviousAddresses } from "@/components/delivery/usePreviousAddresses";
import { Body, CollapsableHeaderView, CollapsedNavHeader, Screen, Spinner } from "@/components/legacy";
import { AddressAutocomplete, type AddressPick } from "@/components/places/AddressAutocomplete";
import { DELIVERABILITY_STATUS, SHEET_ROUTES } from "@/constants";
import type { ValueOf } from "@/constants/ValueOf";
import type { ScreenProps } from "@/navigation/routes";
import { getConfig, getMarket } from "@/services/config";
import type { Delivery } from "@/stores/delivery/DeliveryStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { DeliveryAddress } from "./DeliveryAddress";
import { DeliveryConfirmation } from "./DeliveryConfirmation";
import { DeliveryError } from "./DeliveryError";
import { DeliveryEstimate } from "./DeliveryEstimate";
import { DeliveryNotes } from "./DeliveryNotes";
import { ValidateStreetNumber } from "./ValidateStreetNumber";

/**
 * The modes exclude one another, but loading is separate and can overlap with any of them.
 */
const MODES = {
  DEFAULT: "addressSearch",
  ADDRESS_CONFIRMATION: "addressConfirm",
  STREET_NUMBER_CONFIRMATION: "streetNumberConfirm",
} as const;

type SetDeliveryAddressProps = ScreenProps<"SetDeliveryAddress">;

/** The older form for the delivery address, all on one screen. The order keeps its address until the guest saves. */
export const SetDeliveryAddress = observer(function SetDeliveryAddress(props: SetDeliveryAddressProps) {
  // The form waits for the trial. As a component of its own, its hooks can count on having one;
  // until then the screen is empty.
  const trial = useDeliveryTrial();
  return <Screen>{trial && <AddressForm {...props} trial={trial} />}</Screen>;
});

const AddressForm = observer(function AddressForm({
  navigation,
  route,
  trial,
}: SetDeliveryAddressProps & { trial: Delivery }) {
  const { CartStore, DeliveryStore } = useRootStore();
  const previousAddresses = usePreviousAddresses(trial);
  // The step the guest asked for, which is not always the one shown: `mode` below may override it.
  const [askedMode, setMode] = useState<ValueOf<typeof MODES>>(MODES.DEFAULT);
  // The number passed on by the search, used as a starting value for the street number step.
  const [guess, setGuess] = useState("");

  const address = trial.deliveryAddress;
  // Two stores can be busy. The text beside the spinner follows the trial first, so "Validating"
  // appears when just the cart is loading.
  const isLoading = trial.loading || CartStore.loading;
  const isDeliverable = trial.deliverabilityStatus === DELIVERABILITY_STATUS.DELIVERABLE;
  // No street number makes an address deliverable: the guest reads why at once.
  const isRefused = askedMode !== MODES.DEFAULT && !isDeliverable && !isLoading;
  // Derived and not stored, so it undoes itself: a guest refused at the street number step who
  // retries with success is back at that step, as `askedMode` has not changed.
  const mode = isRefused ? MODES.ADDRESS_CONFIRMATION : askedMode;

  // Also the way out of a refusal, since the search mode is not overridden. The trial keeps its
  // address until another is picked.
  const searchAgain = () => setMode(MODES.DEFAULT);
  const openOrderSettings = () => navigation.navigate(SHEET_ROUTES.ORDER_SETTINGS);

  function handleAddressSelect({
    address: found,
    showAddressConfirmationScreen: isComplete,
  }: AddressPick): void {
    // The trial gets the address even without a street number, so deliverability can be judged
    // early. Just a complete one is saved among the previous searches.
    trial.setDeliveryAddress(found, { saveToPreviousSearch: isComplete });
    // An incomplete address leaves the mode alone; `askForStreetNumber` moves the form on.
    if (isComplete) setMode(MODES.ADDRESS_CONFIRMATION);
  }

  // Both updates belong together: the guess must be there when the next step first appears.
  function askForStreetNumber(streetNumber: string): void {
    setGuess(streetNumber);
    setMode(MODES.STREET_NUMBER_CONFIRMATION);
  }

  // Puts the number before the street: "20" typed for Kavanagh Street gives "20 Kavanagh Street".
  // Changing the trial and not the order keeps this step reversible.
  function saveStreetNumber({ streetNumber }: { streetNumber: string }): void {
    trial.setDeliveryStreet(`${streetNumber} ${address?.street}`);
    setMode(MODES.ADDRESS_CONFIRMATION);
  }

  // Reached from a button that is disabled unless the address is deliverable.
  function handleSave(): void {
    // Comes first, so the order already has the new address when `onChange` runs and the order
    // settings open. The callback is optional.
    DeliveryStore.confirmTrial();
    route.params?.onChange?.();
    openOrderSettings();
  }

  // Back from the street number returns to the search, while in the other modes it leaves the
  // screen. During loading the address and the spinner are shown in any mode, and the later steps
  // wait. The estimate and notes need a deliverable address; otherwise the error takes their
  // place, with the save button below still visible but disabled.
  return (
    <CollapsableHeaderView
      collapsedHeader={<CollapsedNavHeader title="Delivery address" />}
      isForm
      onBackPress={mode === MODES.STREET_NUMBER_CONFIRMATION ? searchAgain : navigation.goBack}
      scrollable={mode === MODES.ADDRESS_CONFIRMATION}
    >
      {mode === MODES.DEFAULT && (
        <AddressAutocomplete
          countryCode={getConfig().LOCATION_AUTOCOMPLETE_COUNTRY_CODE ?? getMarket()}
          handleConfirmStreetAddress={askForStreetNumber}
          onAddressSelect={handleAddressSelect}
          predefinedPlaces={previousAddresses}
          predefinedPlacesTitle="Previous Addresses"
        />
      )}
      <View className="container gap-6 py-4">
        {address && (isLoading || mode === MODES.ADDRESS_CONFIRMATION) && (
          <DeliveryAddress
            address={address}
            disabled={isLoading || !isDeliverable}
            onChangePress={searchAgain}
            onUnitChange={trial.setDeliveryUnit}
          />
        )}
        {isLoading && (
          <View className="items-center gap-3">
            <Spinner size={24} />
            <Body fontWeight="bold" variant={3}>
              {trial.loading ? "Finding your closest restaurant" : "Validating"}
            </Body>
          </View>
        )}
        {!isLoading && mode === MODES.STREET_NUMBER_CONFIRMATION && address && (
          <ValidateStreetNumber
            address={address.formattedAddress}
            saveStreetNumber={saveStreetNumber}
            streetNumber={guess}
          />
        )}
        {!isLoading && mode === MODES.ADDRESS_CONFIRMATION && (
          <>
            {isDeliverable ? (
              <>
                <DeliveryEstimate
                  estimate={trial.shortestDeliveryTime}
                  handleChangeOrderType={openOrderSettings}
                />
                <DeliveryNotes onChange={trial.setDeliveryNotes} value={trial.deliveryNotes} />
              </>
            ) : (
              <DeliveryError
                onChangeAddressPress={searchAgain}
                onChangeOrderTypePress={openOrderSettings}
                onRetryPress={() => void trial.getDeliveryEstimate()}
                status={trial.deliverabilityStatus}
              />
            )}
            <DeliveryConfirmation disabled={!isDeliverable} onConfirmPress={handleSave} />
          </>
        )}
      </View>
    </CollapsableHeaderView>
  );
});
