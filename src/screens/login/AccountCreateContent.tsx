/*
 * Collects a new member's details and registers them through AuthStore, then hands over to the
 * sign-in screen instead of signing in here. The schema-backed form holds the values, and a field
 * is tied to its value by a `name` that equals a key of EMPTY_FORM. A submit gets a recaptcha
 * token, sends the sign-up, and then either reports the failure and stays here or tracks the
 * success and navigates. The button floats over the scroll view, so the footer's measured height
 * is passed to the scroll view.
 */
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useFailureNotice } from "@/components/alerts/useFailureNotice";
import { Form, useSchemaForm, useSubmitState } from "@/components/form";
import { useSchema } from "@/components/form/useSchema";
import { FormstateCheckbox, FormstateText } from "@/components/legacy";
import { Button, FloatingFooter, getFooterSpacerHeight, Text } from "@/components/ui";
import { ANALYTICS_EVENTS, MARKET, PLATFORMS } from "@/constants";
import { useMeasuredHeight } from "@/hooks/useMeasuredHeight";
import { analytics } from "@/services/analytics";
import { getErrorMessage } from "@/services/api/ApiError";
import { openWebSite } from "@/services/links";
import { useMarket } from "@/services/market";
import { useRecaptcha } from "@/services/recaptcha";
import { useRootStore } from "@/stores/RootStoreContext";
import { type FlowScreenProps, SCREEN_NAMES } from "./flowRoutes";
import { FlowHeading, FormErrorText } from "./flowTexts";
import { LoginFlowScrollView } from "./LoginFlowScrollView";
import { LoyaltyCardFields } from "./LoyaltyCardFields";
import { useLanding } from "./useLanding";

/**
 * The keys are the names the fields use, so a renamed field needs its key renamed too. Both
 * checkboxes start unticked: no consent is given without a press.
 */
const EMPTY_FORM = {
  givenName: "",
  familyName: "",
  email: "",
  mobile: "",
  password: "",
  memberNumber: "",
  verifyPin: "",
  sendEmail: false,
  checkAgree: false,
};

/** What the scroll view keeps free at its end in any case, above the device's own buttons. */
const END_SPACE = 64;

/** A new member signs up here, and then signs in like any other. */
export function AccountCreateContent({ navigation, route }: FlowScreenProps<"AccountCreate">) {
  const { AuthStore } = useRootStore();
  const { landing } = useLanding(route.params);
  const { executeRecaptcha } = useRecaptcha();
  const tellFailure = useFailureNotice();
  const market = useMarket();
  const [footerHeight, measureFooter] = useMeasuredHeight();
  const { bottom } = useSafeAreaInsets();
  const footerSpace = getFooterSpacerHeight(bottom, { buttonHeight: 56, extraGap: 16 });

  const form = useSchemaForm({
    schema: useSchema("signUp"),
    initialValues: EMPTY_FORM,
    // `checkAgree` is taken out here and doesn't go to the store; the rest of the form's values
    // do.
    async onSubmit({ checkAgree: _, ...input }) {
      analytics.track(ANALYTICS_EVENTS.USER_SIGN_UP_SUBMITTED);
      try {
        // The token is awaited before signUpMember is called, so a failed recaptcha sends no
        // sign-up and ends in the same catch.
        await AuthStore.signUpMember(input, await executeRecaptcha("sign_up"), true, PLATFORMS.ANDROID);
      } catch (error) {
        const failureReason = getErrorMessage(error);
        analytics.track(ANALYTICS_EVENTS.USER_SIGN_UP_FAILED, { failureReason });
        // The callback is given the notice and puts its body on the form as the form's error.
        tellFailure({ title: "We couldn't create your account.", body: failureReason }, ({ body }) =>
          form.setFormError(body),
        );
        // Without this return a failed sign-up would also be tracked as a success and lead on to
        // the sign-in screen.
        return;
      }
      // The event gets these five values only; the password, `memberNumber` and `verifyPin` stay
      // out of it.
      const { givenName, familyName, email, mobile, sendEmail: emailCommunication } = input;
      analytics.track(ANALYTICS_EVENTS.USER_SIGNED_UP, {
        givenName,
        familyName,
        email,
        mobile,
        emailCommunication,
      });
      // `afterSignUp` makes the sign-in screen show the verification notice. It stands after the
      // spread, so nothing in `landing` can override it.
      navigation.navigate(SCREEN_NAMES.ACCOUNT_SIGN_IN, { ...landing, afterSignUp: true });
    },
  });

  // The last spacer in the scroll view takes END_SPACE and the bottom inset off `footerSpace`,
  // because the scroll view keeps those free already and they would otherwise count twice.
  return (
    <Form form={form}>
      <LoginFlowScrollView footerHeight={footerHeight}>
        <FlowHeading>Create a Zesta-Perks account</FlowHeading>
        <FormstateText autoCapitalize="words" label="First Name" name="givenName" required />
        <FormstateText autoCapitalize="words" label="Last Name" name="familyName" required />
        <FormstateText label="Email" name="email" required type="email" />
        <FormstateText label="Mobile Number" name="mobile" required type="phone" />
        <NewPasswordField />
        <View className="my-2 h-px bg-warm-white-4" />
        {market === MARKET.AUSTRALIA && (
          <>
            <LoyaltyCardFields />
            <View className="my-2 h-px bg-warm-white-4" />
          </>
        )}
        <Text className="text-sm leading-relaxed-1.5">
          All of our customers are entitled to earn Zesta-Perks Rewards. Would you like us to send you freebie
          offers and other fun stuff?
        </Text>
        <FormstateCheckbox label="Yes please" name="sendEmail" />
        <FormstateCheckbox label="I agree to the Terms & Conditions & Privacy Policy" name="checkAgree">
          <ConsentLabel />
        </FormstateCheckbox>
        <FormErrorText />
        <View className="mt-2" style={{ height: footerSpace - END_SPACE - bottom }} />
      </LoginFlowScrollView>
      <FloatingFooter className="bg-warm-white-1" onLayout={measureFooter}>
        <CreateButton />
      </FloatingFooter>
    </Form>
  );
}

/**
 * The bullets only tell the member the rules. Nothing is checked here, so a change to the `signUp`
 * schema's password rules needs a change to this text as well.
 */
function NewPasswordField() {
  return (
    <View className="gap-2">
      <FormstateText
        autoComplete="new-password"
        label="Create a Password"
        name="password"
        required
        type="password"
      />
      <Text className="text-sm leading-relaxed-1.5 text-grey-60">
        • Must be at least 8 characters.{"\n"}• At least one numeral, lowercase letter, uppercase letter.
      </Text>
    </View>
  );
}

/**
 * Repeats the words of the checkbox's `label`, but with the two documents as links. Change both
 * together.
 */
function ConsentLabel() {
  return (
    <Text className="text-sm leading-relaxed-1.5">
      I agree to the{" "}
      <PageLink path="/policies-and-terms/zesta-perks-terms-and-conditions">Terms & Conditions</PageLink> &{" "}
      <PageLink path="/privacy-policy">Privacy Policy</PageLink>
    </Text>
  );
}

/**
 * A text inside a text, so that the link flows with the sentence around it and only its own words
 * react to a press.
 */
function PageLink({ path, children }: { path: string; children: string }) {
  return (
    <Text accessibilityRole="link" className="underline" onPress={() => openWebSite(path)}>
      {children}
    </Text>
  );
}

/** Errors never disable it: a press shows them. */
function CreateButton() {
  // A second press while the first is under way would ask for a second account, so the button is
  // disabled for that time.
  const { submit, isSubmitting } = useSubmitState();
  return (
    <Button disabled={isSubmitting} fullWidth onPress={submit}>
      {isSubmitting ? "Registering..." : "Create account now"}
    </Button>
  );
}
