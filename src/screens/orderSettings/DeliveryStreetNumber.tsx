import { useState } from "react";
import { IconLine } from "@/components/delivery/IconLine";
import { Button, Text, TextField } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { formatSuburbStatePostcode } from "@/stores/delivery/DeliveryAddress";
import { FormPage } from "./FormPage";
import type { OrderSettingsScreenProps } from "./routes";
import { Section } from "./Section";

/** Asks for the number that a found place lacks. */
export function DeliveryStreetNumber({
  navigation,
  route,
}: OrderSettingsScreenProps<"DeliveryStreetNumber">) {
  const { address } = route.params;
  const [text, setText] = useState(route.params.streetNumber);
  const streetNumber = text.trim();

  function handleConfirm(): void {
    if (!streetNumber) return;
    navigation.navigate("DeliveryDetails", {
      address: { ...address, street: `${streetNumber} ${address.street}` },
    });
  }

  return (
    <FormPage
      button={
        <Button disabled={!streetNumber} fullWidth onPress={handleConfirm}>
          Confirm address
        </Button>
      }
      footerTestID="street-number-footer"
    >
      <Section label="Delivery address">
        <IconLine icon={icons.location}>
          <Text className="text-base">
            {address.street}, {formatSuburbStatePostcode(address)}
          </Text>
        </IconLine>
      </Section>
      <TextField
        autoFocus
        label="Street Number"
        onChangeText={setText}
        onSubmitEditing={handleConfirm}
        placeholder=" "
        value={text}
      />
    </FormPage>
  );
}
