import type { ReactNode } from "react";
import { View } from "react-native";
import { FormAlert, useSubmitState } from "@/components/form";
import { Button, ModalSheetStickyFooter } from "@/components/ui";
import { FLOATING_HEADER_HEIGHT } from "@/components/ui/ModalSheet/constants";
import { CheckoutPage } from "./CheckoutPage";

type SubmitButtonProps = { submitLabel: string; submittingLabel: string; submitTestID: string };

/** Lays out the form around as a screen of the cart sheet: its fields, its message, and its button at the foot. */
export function SheetForm({ children, ...button }: SubmitButtonProps & { children: ReactNode }) {
  return (
    <View className="flex-1">
      <CheckoutPage>
        <View className="container gap-4 pt-6" style={{ marginTop: FLOATING_HEADER_HEIGHT }}>
          {children}
          <FormAlert />
        </View>
      </CheckoutPage>
      <ModalSheetStickyFooter revealThreshold="always">
        <SubmitButton {...button} />
      </ModalSheetStickyFooter>
    </View>
  );
}

/** On an empty form it shows what is missing, and after a refusal it tries again at once. */
function SubmitButton({ submitLabel, submittingLabel, submitTestID }: SubmitButtonProps) {
  const { submit, formError, isDirty, isSubmitting, isValid } = useSubmitState();
  return (
    <Button
      disabled={isSubmitting || (isDirty && !isValid && !formError)}
      fullWidth
      loading={isSubmitting}
      loadingText={submittingLabel}
      onPress={submit}
      testID={submitTestID}
    >
      {submitLabel}
    </Button>
  );
}
