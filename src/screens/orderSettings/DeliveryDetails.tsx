import { observer } from "mobx-react-lite";
import { useState } from "react";
import { IconLine } from "@/components/delivery/IconLine";
import { useDeliveryTrial } from "@/components/delivery/useDeliveryTrial";
import { LocationDistanceAlert } from "@/components/restaurants/LocationDistanceAlert";
import { Button, LabeledValue, Text, TextField } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { DELIVERABILITY_STATUS, ORDER_TYPES } from "@/constants";
import { formatSuburbStatePostcode } from "@/stores/delivery/DeliveryAddress";
import { useRootStore } from "@/stores/RootStoreContext";
import { DeliveryAddressCard } from "./DeliveryAddressCard";
import { EstimateStatus } from "./EstimateStatus";
import { FormPage } from "./FormPage";
import type { OrderSettingsScreenProps } from "./routes";
import { Section } from "./Section";
import { useSheetCallbacks } from "./SheetCallbacksContext";

/** Tries an address. The order keeps the one it has until the guest confirms. */
export const DeliveryDetails = observer(function DeliveryDetails({
  navigation,
  route: {
    params: { address },
  },
}: OrderSettingsScreenProps<"DeliveryDetails">) {
  const { DeliveryStore } = useRootStore();
  const { onDeliveryAddressConfirmed } = useSheetCallbacks();
  const trial = useDeliveryTrial(address);
  const [typedUnit, setUnit] = useState<string>();
  const [typedInstructions, setInstructions] = useState<string>();
  const unit = typedUnit ?? trial?.deliveryAddress?.unit ?? "";
  const instructions = typedInstructions ?? trial?.deliveryNotes ?? "";

  const isLoading = !trial || trial.loading;
  const status = isLoading ? undefined : (trial.deliverabilityStatus ?? DELIVERABILITY_STATUS.UNKNOWN);
  const isDeliverable = status === DELIVERABILITY_STATUS.DELIVERABLE;
  const estimate = trial?.shortestDeliveryTime;

  const remedies = {
    changeAddress: () => navigation.navigate("DeliveryAddressSearch"),
    changeOrderType: () => navigation.navigate("OrderSettings"),
    retry: () => void trial?.setDeliveryAddress(address),
  };

  function handleConfirm(): void {
    if (!trial) return;
    trial.setDeliveryUnit(unit.trim());
    trial.setDeliveryNotes(instructions.trim());
    DeliveryStore.confirmTrial();
    onDeliveryAddressConfirmed?.();
    navigation.popToTop();
  }

  return (
    <FormPage
      button={
        <Button disabled={!isDeliverable} fullWidth onPress={handleConfirm}>
          Confirm address
        </Button>
      }
      footerTestID="delivery-details-footer"
    >
      <DeliveryAddressCard
        address={{
          formattedStreet: address.street,
          formattedSuburbStatePostcode: formatSuburbStatePostcode(address),
        }}
        onChangePress={remedies.changeAddress}
        testID="delivery-details-address-card"
      />

      {!isDeliverable && <EstimateStatus problem={status} remedies={remedies} testID="delivery-details" />}

      {isDeliverable && (
        <>
          <LocationDistanceAlert
            latitude={address.latitude}
            longitude={address.longitude}
            orderType={ORDER_TYPES.DELIVERY}
            showInfoWhenGeoDisabled
            testID="delivery-details-location-distance-alert"
          />
          <TextField label="Unit/Flat/Building etc." onChangeText={setUnit} placeholder=" " value={unit} />
          <Section label="Delivery from">
            <IconLine icon={icons.galbo}>
              <Text className="text-base font-semibold">
                {estimate?.restaurant?.formattedName ?? "Finding restaurant..."}
              </Text>
            </IconLine>
            <IconLine icon={icons.clock}>
              <Text className="text-base">Estimated delivery in {estimate?.fromNow ?? "..."}</Text>
            </IconLine>
          </Section>
          <TextField
            autoCapitalize="sentences"
            label="Delivery Instructions"
            onChangeText={setInstructions}
            placeholder=" "
            value={instructions}
          />
          <LabeledValue
            label="Good news"
            value="You can now earn and burn points on delivery orders plus redeem all your favourite Ardel's offers through our delivery channel."
          />
        </>
      )}
    </FormPage>
  );
});
