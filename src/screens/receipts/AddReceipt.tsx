/*
 * Takes the five details of a receipt and sends them as a claim; a guest gets a prompt to sign in
 * instead. The form comes from a hook, and the fields, the refusal and the button reach it through
 * the surrounding `Form`. When a claim succeeds, `confirm` swaps the form for an empty one and
 * opens the confirmation. An error that belongs to the whole form appears below the fields.
 */
import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { Keyboard, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Form, FormScrollView, useSubmitState } from "@/components/form";
import { useReveal } from "@/components/form/useReveal";
import { FormstateRestaurantPicker, FormstateSelect, FormstateText, Screen } from "@/components/legacy";
import { SignInPrompt } from "@/components/loyalty/SignInPrompt";
import {
  Button,
  FloatingFooter,
  getFooterSpacerHeight,
  MoreNavigationScreenLayout,
  Text,
} from "@/components/ui";
import { NAVIGATION } from "@/constants";
import { useMeasuredHeight } from "@/hooks/useMeasuredHeight";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { ErrorMessage } from "./ErrorMessage";
import { formatCurrency } from "./formatCurrency";
import { useReceiptForm } from "./useReceiptForm";

/** Claims the points of a purchase at which the member's card wasn't scanned. */
export const AddReceipt = observer(function AddReceipt({ navigation, route }: ScreenProps<"AddReceipt">) {
  const { isSignedIn } = useRootStore().MemberStore;
  // Each claim gets a form of its own, with no values and no marks.
  const [claimCount, setClaimCount] = useState(0);

  // Looks for this route's key and not its name, since a screen opened again under the same name
  // has another key. A claim answered after its own screen has gone opens nothing.
  function confirm(): void {
    // The member may have left before the answer came.
    if (!navigation.getState().routes.some(({ key }) => key === route.key)) return;
    // The count is the form's key: when it goes from 0 to 1, React throws the old form away and
    // mounts a new one, so whoever comes back finds empty fields.
    setClaimCount(claimCount + 1);
    navigation.navigate(NAVIGATION.CONFIRM_RECEIPT);
  }

  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        contentContainerStyle={{ paddingHorizontal: 0, paddingTop: 0, paddingBottom: 0 }}
        onBack={navigation.goBack}
        scrollable={false}
        testID="add-receipt-screen"
        title="Add Receipt"
      >
        {isSignedIn ? (
          <ReceiptForm key={claimCount} onClaimed={confirm} />
        ) : (
          <SignInPrompt landingScreen={NAVIGATION.ADD_RECEIPT} purpose="claim your missing points" />
        )}
      </MoreNavigationScreenLayout>
    </Screen>
  );
});

/**
 * Calls the form hook itself, below the key, so a new key resets the form's state as well as its
 * inputs.
 */
function ReceiptForm({ onClaimed }: { onClaimed: () => void }) {
  const [footerHeight, measureFooter] = useMeasuredHeight();
  // The footer floats over the content; without this space the end of the form could stay hidden
  // underneath it.
  const paddingBottom = getFooterSpacerHeight(useSafeAreaInsets().bottom, { buttonHeight: 56, extraGap: 24 });
  return (
    <Form form={useReceiptForm(onClaimed)}>
      <FormScrollView
        contentContainerStyle={{ paddingBottom }}
        footerHeight={footerHeight}
        showsVerticalScrollIndicator={false}
      >
        <View className="container gap-4 pt-8">
          <Text className="text-base">
            Forgot your card or missed a scan on your last visit? Complete all fields to claim your missing
            points.
          </Text>
          <Text className="text-sm text-grey-70">
            Please note that you cannot make claims for catering, online orders, or third party delivery
            services.
          </Text>
          <Text accessibilityRole="header" className="mt-2 text-lg font-bold">
            Receipt Details
          </Text>
          <ReceiptFields />
          <Refusal />
        </View>
      </FormScrollView>
      <FloatingFooter onLayout={measureFooter}>
        <ClaimButton />
      </FloatingFooter>
    </Form>
  );
}

/**
 * Date and time are separate values in the form, though the claim sends them as one timestamp. The
 * total is rewritten while it is typed, so 48.9 reads $48.9.
 */
function ReceiptFields() {
  return (
    <>
      <FormstateText
        label="Receipt number"
        maxLength={8}
        name="receiptNumber"
        placeholder="As shown on receipt"
        required
        type="number"
      />
      <FormstateRestaurantPicker name="restaurant" />
      <FormstateSelect label="Date of purchase" name="date" placeholder="DD/MM/YYYY" required type="date" />
      <FormstateSelect label="Time of purchase" name="time" placeholder="6:00pm" required type="time" />
      <FormstateText
        formatter={formatCurrency}
        label="Receipt total"
        maxLength={10}
        name="total"
        placeholder="$0.00"
        required
        type="numeric"
      />
    </>
  );
}

/** It stands below the fields, out of sight on a small screen: so it scrolls to itself. */
function Refusal() {
  // The hooks all run before the early return, which keeps their order the same with and without
  // an error. The scrolling waits for the layout event, when the view has a place to scroll to.
  const { formError } = useSubmitState();
  const viewRef = useRef<View>(null);
  const reveal = useReveal(viewRef);
  if (!formError) return null;
  return (
    <View accessibilityLiveRegion="polite" accessibilityRole="alert" onLayout={reveal} ref={viewRef}>
      <ErrorMessage messageOrReceiptErrorCode={formError} />
    </View>
  );
}

/**
 * Stays enabled on an empty form, because the press is what makes the missing fields name
 * themselves. It is off only while a claim is being sent, so a second tap can't send it twice.
 */
function ClaimButton() {
  const { submit, isSubmitting } = useSubmitState();

  function claim(): void {
    Keyboard.dismiss();
    submit();
  }

  return (
    <Button disabled={isSubmitting} fullWidth onPress={claim} testID="claim-points-button">
      {isSubmitting ? "Submitting..." : "Claim Missing Points"}
    </Button>
  );
}
