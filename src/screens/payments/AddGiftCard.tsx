/*
 * Puts the gift card form into the legacy frame: `useGiftCardForm` supplies the form, the fields
 * bind to it by name, and FormAlert and AddButton read its submit state.
 */
import { Form, FormAlert, useSubmitState } from "@/components/form";
import { Button, FormstateText } from "@/components/legacy";
import { FormerGiftCardNote } from "./FormerGiftCardNote";
import { LegacyFormScreen } from "./LegacyFormScreen";
import { useGiftCardForm } from "./useGiftCardForm";

/** Only a push message leads here. The checkout has `AddGiftCardScreen`. */
export function AddGiftCard() {
  return (
    <LegacyFormScreen title="Add a Ardel’s gift card">
      <Form form={useGiftCardForm()}>
        <FormerGiftCardNote />
        <FormstateText
          label="Card Number"
          maxLength={11}
          name="cardNumber"
          placeholder="Include 3 letters and numbers"
        />
        <FormstateText
          containerClassName="w-1/2"
          label="Verification code"
          maxLength={6}
          name="verificationCode"
        />
        <FormAlert />
        <AddButton />
      </Form>
    </LegacyFormScreen>
  );
}

/**
 * A component of its own because `useSubmitState` takes no form and must be called beneath Form.
 */
function AddButton() {
  const { submit, isDirty, isSubmitting, isValid } = useSubmitState();
  // An untouched form leaves the button enabled, so a press can still run `submit`. After an edit
  // it is disabled until the fields are valid.
  return (
    <Button disabled={isDirty && !isValid} loading={isSubmitting} onPress={submit} title="Add Gift Card" />
  );
}
