/*
 * Tells the user that a receipt was submitted, but only when the receipt form is among the routes
 * of the same navigator; otherwise it renders GoBack. Leaving the notice pops to the top of the
 * stack, past the form that was just sent.
 */
import { useState } from "react";
import { Screen } from "@/components/legacy";
import { MoreNavigationScreenLayout, PageNotice } from "@/components/ui";
import { NAVIGATION } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";

export function ConfirmReceipt({ navigation }: ScreenProps<"ConfirmReceipt">) {
  // Opened by a push message, it would confirm what nobody has submitted.
  const [isAboveForm] = useState(() =>
    navigation.getState().routes.some(({ name }) => name === NAVIGATION.ADD_RECEIPT),
  );

  // The stack was looked at once, on the first render, so later changes to it can't swap the
  // notice for GoBack.
  if (!isAboveForm) return <GoBack />;
  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        onBack={navigation.popToTop}
        testID="confirm-receipt-screen"
        title="Add Receipt"
      >
        <PageNotice
          body="Please allow for 24 hours for the points to be allocated into your account."
          heading="Your receipt has been submitted."
        />
      </MoreNavigationScreenLayout>
    </Screen>
  );
}
