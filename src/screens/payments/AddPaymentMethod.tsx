/*
 * Puts the card form into the legacy frame: `useCardForm` supplies the form, CreditCardForm its
 * fields and button, and FormError the reason for a refusal.
 */
import { observer } from "mobx-react-lite";
import { Form, useSubmitState } from "@/components/form";
import { ErrorView } from "@/components/legacy";
import { useRootStore } from "@/stores/RootStoreContext";
import { CreditCardForm } from "./CreditCardForm";
import { LegacyFormScreen } from "./LegacyFormScreen";
import { useCardForm } from "./useCardForm";

/** Only a push message leads here. The checkout has `AddPaymentMethodScreen`. */
export const AddPaymentMethod = observer(function AddPaymentMethod() {
  const { PaymentStore } = useRootStore();
  // The spread reads the observable list during this observer's render, so a change of the brands
  // renders the form again, and the child gets a plain array.
  return (
    <LegacyFormScreen title="Add card">
      <Form form={useCardForm()}>
        <CreditCardForm availableCreditCardTypes={[...PaymentStore.availableCreditCardTypes]} />
        <FormError />
      </Form>
    </LegacyFormScreen>
  );
});

function FormError() {
  const { formError } = useSubmitState();
  return !!formError && <ErrorView message={formError} />;
}
