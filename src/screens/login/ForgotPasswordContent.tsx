/*
 * Requests a reset code for an address and moves on to the screen where the code is typed. The
 * ordinary request goes first; if AuthStore doesn't know the user, a second request for a
 * migration is made with a recaptcha token. An error that remains after that is shown on the form
 * and keeps the member here.
 */
import { useFormState } from "react-hook-form";
import { Form, useSchemaForm, useSubmitState } from "@/components/form";
import { useSchema } from "@/components/form/useSchema";
import { FormstateText } from "@/components/legacy";
import { Button } from "@/components/ui";
import { ANALYTICS_EVENTS, PLATFORMS } from "@/constants";
import { analytics } from "@/services/analytics";
import { getErrorMessage, isUnanswered } from "@/services/api/ApiError";
import { useRecaptcha } from "@/services/recaptcha";
import { isUnknownUser } from "@/stores/auth/AuthStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { type FlowScreenProps, SCREEN_NAMES } from "./flowRoutes";
import { FlowText, FormErrorText } from "./flowTexts";
import { LoginFlowScrollView } from "./LoginFlowScrollView";
import { useLanding } from "./useLanding";

/** Has a reset code sent. An address without an account goes the same way as any other: nobody shall learn which has one. */
export function ForgotPasswordContent({ navigation, route }: FlowScreenProps<"ForgotPassword">) {
  const { AuthStore } = useRootStore();
  const { landing } = useLanding(route.params);
  const { executeRecaptcha } = useRecaptcha();

  const form = useSchemaForm({
    schema: useSchema("forgotPassword"),
    initialValues: { email: route.params?.email ?? "" },
    async onSubmit({ email }) {
      analytics.track(ANALYTICS_EVENTS.USER_PASSWORD_RESET_SUBMITTED);
      try {
        await requestCode(email);
        // Reached only when one of the two requests has gone through. The next screen needs the
        // address for the reset and to have the code sent again.
        navigation.navigate(SCREEN_NAMES.CREATE_NEW_PASSWORD, { ...landing, email });
      } catch (error) {
        form.setFormError(getErrorMessage(error), { canRetry: isUnanswered(error) });
      }
    },
  });

  async function requestCode(email: string): Promise<void> {
    try {
      await AuthStore.forgotPassword(email);
      // Tracks the ordinary request only; a code requested through the migration doesn't count
      // here.
      analytics.track(ANALYTICS_EVENTS.USER_PASSWORD_RESET);
    } catch (error) {
      // Tracked before the kind of error is known, so an unknown user leaves a failure event even
      // when the migration request then succeeds.
      analytics.track(ANALYTICS_EVENTS.USER_PASSWORD_RESET_FAILED, { failureReason: getErrorMessage(error) });
      if (!isUnknownUser(error)) throw error;
      // The token is asked for on this path alone. If this or the request below fails, the error
      // leaves the catch and reaches the form through the submit.
      const token = await executeRecaptcha("forgot_password_migration");
      await AuthStore.forgotPasswordWithMigration(email, token, true, PLATFORMS.ANDROID);
    }
  }

  return (
    <Form form={form}>
      <LoginFlowScrollView>
        <FlowText>A reset password code will be sent to your nominated email account.</FlowText>
        <FormstateText containerClassName="mb-2" label="Email" name="email" type="email" />
        <SendButton />
        <FormErrorText />
      </LoginFlowScrollView>
    </Form>
  );
}

/** Only an error that is shown disables it: the address may have come filled in. */
function SendButton() {
  const { submit, isSubmitting, isRefused } = useSubmitState();
  // Without a `control` argument this reads the form from the context, so the button has to stay
  // inside the form's provider.
  const { errors } = useFormState();
  return (
    <Button
      disabled={!!errors.email || isRefused || isSubmitting}
      fullWidth
      loading={isSubmitting}
      onPress={submit}
    >
      Send reset code
    </Button>
  );
}
