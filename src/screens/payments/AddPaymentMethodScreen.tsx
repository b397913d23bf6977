/*
 * Shows the card form in the cart sheet's layout, on the same `useCardForm` as the legacy
 * AddPaymentMethod screen. SheetForm brings the save button, CardFields holds the inputs that
 * depend on the card's brand, and the toggle writes whether the card is kept. Fields find their
 * form value by `name`, so these names must match those of the form.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Form, useField } from "@/components/form";
import { Text, ToggleSwitch } from "@/components/ui";
import { formatCardNumber, onlyDigits, readExpiryDate } from "@/formatters";
import { useRootStore } from "@/stores/RootStoreContext";
import { CreditCardTypesView } from "./CreditCardTypesView";
import { FormTextField } from "./FormTextField";
import { SheetForm } from "./SheetForm";
import { useCardBrand } from "./useCardBrand";
import { useCardForm } from "./useCardForm";

/**
 * Serves as both the visible text and the switch's accessibility label, so the two can't drift
 * apart.
 */
const SAVE_CARD = "Save card for future purchases";
const CARD_NUMBER = { group: formatCardNumber };
/** The slash comes as soon as the month is complete. */
const EXPIRY_DATE = {
  // "$&" stands for the matched month: "1" stays "1", "12" becomes "12/" and "1227" becomes
  // "12/27", which fills the field's five characters.
  group: (digits: string) => digits.replace(/^\d\d/, "$&/"),
  read: readExpiryDate,
};

export function AddPaymentMethodScreen() {
  return (
    <Form form={useCardForm()}>
      <SheetForm submitLabel="SAVE" submitTestID="save-card-button" submittingLabel="Saving...">
        <CardFields />
        <FormTextField
          autoCapitalize="words"
          label="Cardholder Name"
          maxLength={60}
          name="cardHolderName"
          textContentType="name"
        />
        <SaveCardToggle />
      </SheetForm>
    </Form>
  );
}

/**
 * Split off so that `useCardBrand` runs beneath Form, and an observer so that the row of brands
 * follows the store.
 */
const CardFields = observer(function CardFields() {
  const { PaymentStore } = useRootStore();
  const { detectedCardType, securityCodeField } = useCardBrand();
  // The number's 19 characters are 16 digits and three spaces. `securityCodeField` is spread
  // first, so the props written after it win, `name` and `formatter` among them.
  return (
    <View>
      <FormTextField
        digitFormat={CARD_NUMBER}
        keyboardType="number-pad"
        label="Credit Card Number"
        maxLength={19}
        name="creditCardNumber"
        placeholder="XXXX XXXX XXXX XXXX"
        textContentType="creditCardNumber"
      />
      <CreditCardTypesView
        availableCreditCardTypes={[...PaymentStore.availableCreditCardTypes]}
        detectedCardType={detectedCardType}
      />
      <View className="flex-row gap-4">
        <FormTextField
          className="flex-1"
          digitFormat={EXPIRY_DATE}
          keyboardType="number-pad"
          label="EXP. Date"
          maxLength={5}
          name="creditCardExpiryDate"
          placeholder="MM/YY"
        />
        <FormTextField
          {...securityCodeField}
          className="flex-1"
          formatter={onlyDigits}
          keyboardType="number-pad"
          name="creditCardSecurityCode"
          secureTextEntry
        />
      </View>
    </View>
  );
});

function SaveCardToggle() {
  // The form may hold no value yet, and the switch then shows as off.
  const { value = false, setValue } = useField<boolean>("storePaymentDetails");
  return (
    <View className="flex-row items-center gap-3 py-2" testID="storePaymentDetails">
      <ToggleSwitch
        accessibilityLabel={SAVE_CARD}
        enabled={value}
        onToggle={setValue}
        testID="storePaymentDetails-switch"
      />
      <Text className="flex-1 text-base">{SAVE_CARD}</Text>
    </View>
  );
}
