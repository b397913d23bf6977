/*
 * Shows the same gift card form as AddGiftCard, from the same `useGiftCardForm`, in the sheet's
 * layout. SheetForm brings the submit button, so only the note and the two fields stand here.
 */
import { Form } from "@/components/form";
import { FormerGiftCardNote } from "./FormerGiftCardNote";
import { FormTextField } from "./FormTextField";
import { SheetForm } from "./SheetForm";
import { useGiftCardForm } from "./useGiftCardForm";

/**
 * Typed text goes through this as well as the keyboard's `autoCapitalize`, which is only a hint
 * and doesn't change pasted text: "abc12" becomes "ABC12".
 */
const toUpperCase = (text: string) => text.toUpperCase();

export function AddGiftCardScreen() {
  return (
    <Form form={useGiftCardForm()}>
      <SheetForm submitLabel="ADD GIFT CARD" submitTestID="add-gift-card-button" submittingLabel="Adding...">
        <FormerGiftCardNote />
        <FormTextField
          autoCapitalize="characters"
          formatter={toUpperCase}
          label="Gift Card Number"
          maxLength={11}
          name="cardNumber"
          placeholder="Include 3-4 letters and numbers"
          testID="giftCardNumber"
        />
        <FormTextField
          autoCapitalize="characters"
          className="w-1/2"
          formatter={toUpperCase}
          label="Verification Code"
          maxLength={6}
          name="verificationCode"
        />
      </SheetForm>
    </Form>
  );
}
