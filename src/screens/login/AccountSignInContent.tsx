/*
 * Signs a member in with e-mail and password, and links to the password reset and to the sign-up.
 * The submit gives the credentials to `signIn` from useSignIn, which also tells whether the
 * profile is awaited and what went wrong with it. What `signIn` throws becomes the form's error,
 * while `profileError` is drawn on its own. Both links take the landing along, so the place the
 * member was heading for isn't lost.
 */
import { View } from "react-native";
import { Form, useSchemaForm } from "@/components/form";
import { useSchema } from "@/components/form/useSchema";
import { Alert, FormstateText } from "@/components/legacy";
import { TextLink } from "@/components/ui";
import { ANALYTICS_EVENTS, SIGN_UP_VERIFICATION_DISCLAIMER, TEST_IDS } from "@/constants";
import { analytics } from "@/services/analytics";
import { getErrorMessage, isUnanswered } from "@/services/api/ApiError";
import { type FlowScreenProps, SCREEN_NAMES } from "./flowRoutes";
import { ErrorText, FlowHeading, FormErrorText, QuestionWithLink } from "./flowTexts";
import { LoginFlowScrollView } from "./LoginFlowScrollView";
import { SubmitButton } from "./SubmitButton";
import { useLanding } from "./useLanding";
import { useSignIn } from "./useSignIn";

export function AccountSignInContent({ navigation, route }: FlowScreenProps<"AccountSignIn">) {
  const { landing } = useLanding(route.params);
  const { signIn, isWaitingForProfile, profileError } = useSignIn("sign_in");
  const form = useSchemaForm({
    schema: useSchema("signIn"),
    initialValues: { email: "", password: "" },
    async onSubmit(credentials) {
      analytics.track(ANALYTICS_EVENTS.USER_SIGN_IN_SUBMITTED);
      try {
        // Nothing follows a success here: the way on from a sign-in isn't this component's to
        // take.
        await signIn(credentials);
      } catch (error) {
        const message = getErrorMessage(error);
        analytics.track(ANALYTICS_EVENTS.USER_SIGN_IN_FAILED, { error: message });
        // Only a request without an answer may be retried as it stands; credentials that were
        // refused would be refused again.
        form.setFormError(message, { canRetry: isUnanswered(error) });
      }
    },
  });

  function handleForgottenPassword(): void {
    analytics.track(ANALYTICS_EVENTS.USER_RESET_PASSWORD_CLICKED);
    // The address is read at the press, so the reset form starts with whatever has been typed so
    // far, valid or not.
    navigation.navigate(SCREEN_NAMES.FORGOT_PASSWORD, { ...landing, email: form.getValues("email") });
  }

  // The link to the sign-up replaces this screen instead of stacking another on it, so going back
  // from there doesn't lead here.
  return (
    <Form form={form}>
      <LoginFlowScrollView>
        <FlowHeading>Sign in to your account</FlowHeading>
        {route.params?.afterSignUp && <Alert text={SIGN_UP_VERIFICATION_DISCLAIMER} type="info" />}
        <FormstateText label="Email" name="email" testID={TEST_IDS.SIGN_IN_EMAIL_TEXT_INPUT} type="email" />
        <FormstateText
          label="Password"
          name="password"
          testID={TEST_IDS.SIGN_IN_PASSWORD_TEXT_INPUT}
          type="password"
        />
        <View className="-mt-3 items-end py-2">
          <TextLink onPress={handleForgottenPassword}>Forgotten password?</TextLink>
        </View>
        <SubmitButton busyText="Signing in..." isWaiting={isWaitingForProfile}>
          Sign in
        </SubmitButton>
        <QuestionWithLink
          link="Create account"
          onPress={() => navigation.replace(SCREEN_NAMES.ACCOUNT_CREATE, landing)}
          question="Don't have an account?"
        />
        <FormErrorText />
        <ErrorText>{profileError}</ErrorText>
      </LoginFlowScrollView>
    </Form>
  );
}
