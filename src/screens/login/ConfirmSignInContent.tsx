/*
 * Finishes a sign-in with the code from the SMS, then loads the profile and goes on to the
 * landing. Each resend is a whole new sign-in, and its state joins the one from the route in
 * `pendingSignIns`. A submit tries the code against them from the newest back, so a code from an
 * earlier message can still be accepted.
 */
import { useRef } from "react";
import { Form, FormAlert, useSchemaForm } from "@/components/form";
import { useSchema } from "@/components/form/useSchema";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { getErrorMessage, isUnanswered } from "@/services/api/ApiError";
import type { SignInState } from "@/services/auth";
import { logger } from "@/services/logger";
import { useRootStore } from "@/stores/RootStoreContext";
import { CodeField } from "./CodeField";
import type { FlowScreenProps } from "./flowRoutes";
import { FlowText } from "./flowTexts";
import { useLoginFlowContext } from "./LoginFlowContext";
import { LoginFlowScrollView } from "./LoginFlowScrollView";
import { SignInHelp } from "./SignInHelp";
import { SubmitButton } from "./SubmitButton";
import { useLanding } from "./useLanding";

/** The second step of a sign-in: the code from the SMS. */
export function ConfirmSignInContent({ route }: FlowScreenProps<"ConfirmSignIn">) {
  const { user, email } = route.params;
  const { AuthStore, MemberStore } = useRootStore();
  const { passwordRef } = useLoginFlowContext();
  const { land } = useLanding(route.params);
  /** Oldest first. Each new code comes from a sign-in of its own. */
  const pendingSignIns = useRef([user]);

  const form = useSchemaForm({
    schema: useSchema("confirmSignIn"),
    initialValues: { code: "" },
    async onSubmit({ code }) {
      analytics.track(ANALYTICS_EVENTS.USER_MULTI_FACTOR_AUTH_SUBMITTED);
      try {
        // The list is read at the press, so it includes the sign-ins that resends have added since
        // the last render.
        await confirmNewestFirst(code, pendingSignIns.current);
      } catch (error) {
        const failureReason = getErrorMessage(error);
        analytics.track(ANALYTICS_EVENTS.USER_MULTI_FACTOR_AUTH_FAILED, { failureReason });
        form.setFormError(failureReason, { canRetry: isUnanswered(error) });
        return;
      }
      analytics.track(ANALYTICS_EVENTS.USER_MULTI_FACTOR_AUTHORISED);
      // Awaited so that the profile has been loaded before the landing is reached. It stands
      // outside the try, so trouble here isn't reported as a wrong code.
      await MemberStore.loadProfile();
      land();
    },
  });

  /** Fails as the oldest does, when none takes the code. */
  async function confirmNewestFirst(code: string, signIns: SignInState[]): Promise<void> {
    try {
      await AuthStore.confirmSignIn({ code, user: signIns.at(-1) });
    } catch (error) {
      // Without an answer nobody knows whether the code was taken, so no older sign-in is tried. A
      // list of one ends the recursion.
      if (signIns.length === 1 || isUnanswered(error)) throw error;
      // With sign-ins A, B and C, C is tried first, then B, then A. `slice` copies, so the list in
      // the ref stays whole for the next press.
      await confirmNewestFirst(code, signIns.slice(0, -1));
    }
  }

  async function resendCode(): Promise<void> {
    analytics.track(ANALYTICS_EVENTS.USER_MULTI_FACTOR_AUTH_RESENT);
    // The password comes from the flow's shared ref, not from the route. A rejection leaves the
    // list as it was and goes to CodeField, which shows its message.
    const { user } = await AuthStore.signIn({ email, password: passwordRef.current });
    pendingSignIns.current.push(user);
    // The old error was about a code typed before this one was sent.
    form.clearFormError();
    logger.warn("MFA resend clicked", { email });
  }

  return (
    <Form form={form}>
      <LoginFlowScrollView>
        <FlowText>
          A two-factor authentication code was sent to your mobile number{describeNumber(user)}.
        </FlowText>
        <CodeField
          label="Authentication Code"
          onResend={resendCode}
          resentText="Code resent to your mobile number"
        />
        <FormAlert />
        <SubmitButton busyText="Signing in...">Sign in</SubmitButton>
        <SignInHelp onPress={() => analytics.track(ANALYTICS_EVENTS.USER_MULTI_FACTOR_AUTH_HELP_CLICKED)} />
      </LoginFlowScrollView>
    </Form>
  );
}

function describeNumber(user: SignInState): string {
  // A state without a challenge has no destination, and the sentence then ends after "number". A
  // destination ending in 123 gives " •••• ••• 123".
  const destination = user.challengeName && user.challengeParam.CODE_DELIVERY_DESTINATION;
  return destination ? ` •••• ••• ${destination.slice(-3)}` : "";
}
