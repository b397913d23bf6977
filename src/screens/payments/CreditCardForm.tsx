/*
 * Lays out the card form's fields and save button and leaves the form itself to the caller, which
 * must render this beneath a Form. The typed number drives the rest through `useCardBrand`: the
 * detected brand goes to the row of marks, and the settings for the security code go to its field.
 * SaveButton reads the submit state from the same form.
 */
import { View } from "react-native";
import { useSubmitState } from "@/components/form";
import { Button, FormstateInputToggle, FormstateText } from "@/components/legacy";
import { onlyDigits } from "@/formatters";
import { CreditCardTypesView } from "./CreditCardTypesView";
import { useCardBrand } from "./useCardBrand";

/** The card form around, in the legacy kit's fields. */
export function CreditCardForm({
  availableCreditCardTypes,
}: {
  /**
   * Left out, it makes CreditCardTypesView fall back to an empty list, and no marks are shown.
   */
  availableCreditCardTypes?: readonly string[];
}) {
  // The security code's settings are spread before the field's other props, so `name`, `formatter`
  // and `type` below can't be overridden by them.
  const { detectedCardType, securityCodeField } = useCardBrand();
  return (
    <>
      <View>
        <FormstateText
          label="Card number"
          maxLength={19}
          name="creditCardNumber"
          placeholder="XXXX XXXX XXXX XXXX"
          testID="creditCardNumber-input"
          type="creditCard"
        />
        <CreditCardTypesView
          availableCreditCardTypes={availableCreditCardTypes}
          detectedCardType={detectedCardType}
        />
        <View className="flex-row gap-4">
          <FormstateText
            containerClassName="flex-1"
            label="Exp. Date"
            maxLength={5}
            name="creditCardExpiryDate"
            placeholder="MM/YY"
            testID="creditCardExpiryDate-input"
            type="expiryDate"
          />
          <FormstateText
            {...securityCodeField}
            containerClassName="flex-1"
            formatter={onlyDigits}
            name="creditCardSecurityCode"
            secureTextEntry
            testID="creditCardSecurityCode-input"
            type="number"
          />
        </View>
      </View>
      <FormstateText
        label="Cardholder name"
        maxLength={60}
        name="cardHolderName"
        testID="cardHolderName-input"
      />
      <FormstateInputToggle
        hasIcons
        label="Save card for future purchases"
        name="storePaymentDetails"
        testID="storePaymentDetails-toggle"
      />
      <SaveButton />
    </>
  );
}

function SaveButton() {
  const { submit, formError, isDirty, isSubmitting, isValid } = useSubmitState();
  // A form error keeps the button usable, since a refused form may count as invalid and the guest
  // must be able to try again. With `isDirty` true and `isValid` false it is disabled; once
  // `formError` is set it is enabled, unless a submit is running.
  return (
    <Button disabled={isSubmitting || (isDirty && !isValid && !formError)} onPress={submit} title="SAVE" />
  );
}
