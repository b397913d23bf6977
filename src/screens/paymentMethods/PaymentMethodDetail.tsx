/*
 * Shows a card that comes with the route, not from the store, so its details stay on screen while
 * the store's list changes. A press on the button runs the removal through PaymentStore, and the
 * local `removal` state follows it. A success reloads the list and goes back; a failure is handed
 * to the notice hook and keeps the screen open.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { View } from "react-native";
import { useFailureNotice } from "@/components/alerts/useFailureNotice";
import { Alert, Screen } from "@/components/legacy";
import { Button, FloatingFooter, LabeledValue, MoreNavigationScreenLayout } from "@/components/ui";
import { ALERT_TYPES } from "@/constants";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";

/** One stored card, and the way to remove it. */
export const PaymentMethodDetail = observer(function PaymentMethodDetail({
  navigation,
  route,
}: ScreenProps<"PaymentMethodDetail">) {
  const { MemberStore, PaymentStore } = useRootStore();
  // The route may be opened without params. `card` is then undefined and the render below ends in
  // GoBack.
  const card = route.params?.paymentMethod;
  const tellFailure = useFailureNotice();
  // One value instead of two flags, so the button can't load while the error shows: a new try
  // moves "failed" to "running", which takes the alert away.
  const [removal, setRemoval] = useState<"none" | "running" | "failed">("none");

  const remove = useOneAtATime(async () => {
    if (!card) return;
    setRemoval("running");
    const { success } = await PaymentStore.removeRecurringPaymentMethod({
      recurringDetailReference: card.id,
    });
    // Comes before the outcome is looked at, so the button has stopped loading on both paths.
    setRemoval("none");
    if (!success) {
      const failure = { title: "We couldn't remove your card.", body: "Please try again." };
      // "failed" is set in a callback, not here, so `tellFailure` decides if and when the alert in
      // the page appears.
      return tellFailure(failure, () => setRemoval("failed"));
    }
    // Not awaited: the screen closes at once, and the list screen shows the reload through the
    // store's `loading`.
    PaymentStore.loadPaymentMethods({ restaurantId: "" });
    navigation.goBack();
  });

  // Stands below the hooks, which must run in the same order on each render. It also closes the
  // screen when the member signs out while it is open.
  if (!card || !MemberStore.isSignedIn) return <GoBack />;
  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        onBack={navigation.goBack}
        testID="payment-method-detail-screen"
        title="Payment methods"
      >
        <View className="gap-6">
          <LabeledValue label="Card number" testID="card-number" value={`XXXX XXXX XXXX ${card.lastFour}`} />
          <LabeledValue
            label="EXP. date"
            testID="expiry-date"
            value={`${card.expiryMonth}/${card.expiryYear}`}
          />
          {removal === "failed" && (
            <Alert
              accessibilityRole="alert"
              text="Failed to remove your card. Please try again."
              type={ALERT_TYPES.ERROR}
            />
          )}
        </View>
      </MoreNavigationScreenLayout>
      {/* Nothing asks again, so it keeps away from where a double tap on the list would land. */}
      <FloatingFooter>
        <Button fullWidth loading={removal === "running"} onPress={remove} testID="remove-card-button">
          Remove card
        </Button>
      </FloatingFooter>
    </Screen>
  );
});
