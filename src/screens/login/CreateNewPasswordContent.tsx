/*
 * Resets the password with the code from the e-mail and signs in with the new one in the same
 * press. Two refs remember between presses how far the last attempt got: one holds a password
 * whose reset succeeded, the other one whose reset was never answered. A submit compares the typed
 * password with both to decide whether to try a sign-in first, to reset, or only to sign in. The
 * catch updates the second ref and words the failure to match.
 */
import { useRef } from "react";
import { useFailureNotice } from "@/components/alerts/useFailureNotice";
import { Form, useSchemaForm } from "@/components/form";
import { useSchema } from "@/components/form/useSchema";
import { FormstateText } from "@/components/legacy";
import { Text } from "@/components/ui";
import { getErrorMessage, isUnanswered } from "@/services/api/ApiError";
import { isUnknownUser } from "@/stores/auth/AuthStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { CodeField } from "./CodeField";
import type { FlowScreenProps } from "./flowRoutes";
import { ErrorText, FlowText, FormErrorText } from "./flowTexts";
import { LoginFlowScrollView } from "./LoginFlowScrollView";
import { SignInHelp } from "./SignInHelp";
import { SubmitButton } from "./SubmitButton";
import { useLanding } from "./useLanding";
import { useSignIn } from "./useSignIn";

/** Sets the new password with the code from the e-mail, and signs in with it. */
export function CreateNewPasswordContent({ route }: FlowScreenProps<"CreateNewPassword">) {
  const { email } = route.params;
  const { AuthStore } = useRootStore();
  useLanding(route.params);
  const { signIn, isWaitingForProfile, profileError } = useSignIn("sign_in_after_reset");
  /** A code works once: when only the sign-in has failed, the next press goes on from there. */
  const passwordInForce = useRef<string>(undefined);
  /** Nobody knows whether it is in force: its reset got no answer. */
  const unansweredPassword = useRef<string>(undefined);
  const tellFailure = useFailureNotice();

  const form = useSchemaForm({
    schema: useSchema("confirmForgotPassword"),
    initialValues: { code: "", newPassword: "", confirmPassword: "", mobile: "" },
    async onSubmit({ code, newPassword, confirmPassword, mobile }) {
      const credentials = { email, password: newPassword };
      try {
        // Thrown before any request, so a typing slip doesn't use up the code.
        if (newPassword !== confirmPassword) throw new Error("Passwords don't match");
        // The sign-in serves as the test of a reset without an answer. If it works, all is done;
        // if it is refused, the reset is sent after all.
        if (newPassword === unansweredPassword.current && (await canSignIn(credentials))) return;
        // Say the reset to a password succeeded and the sign-in failed: the next press with that
        // password skips the reset and only signs in. Another password is sent as a new reset.
        if (newPassword !== passwordInForce.current) {
          await AuthStore.forgotPasswordSubmit({ username: email, code, newPassword, mobile });
          // Set between the two requests, so that a failing sign-in can't undo the knowledge that
          // the reset went through.
          passwordInForce.current = newPassword;
        }
        await signIn(credentials);
      } catch (error) {
        // Tells which of the two steps failed: once this password is in force, only the sign-in
        // can be to blame.
        const isReset = newPassword === passwordInForce.current;
        const isUndecided = !isReset && isUnanswered(error);
        // Any answered failure clears the ref, so the next press goes to the reset without testing
        // the sign-in first.
        unansweredPassword.current = isUndecided ? newPassword : undefined;
        const title = isUndecided
          ? "Your password may not have been reset."
          : `We couldn't ${isReset ? "sign you in" : "reset your password"}.`;
        tellFailure({ title, body: getErrorMessage(error) }, ({ body }) =>
          form.setFormError(body, { canRetry: isUnanswered(error) }),
        );
      }
    },
  });

  // False means a definite refusal. An unanswered sign-in is thrown on to the submit's catch,
  // which keeps the password marked as undecided for the next press.
  async function canSignIn(credentials: Parameters<typeof signIn>[0]): Promise<boolean> {
    try {
      await signIn(credentials);
      return true;
    } catch (error) {
      // The reset must not be sent again before this one is decided: its code would be refused as used.
      if (isUnanswered(error)) throw error;
      return false;
    }
  }

  // An unknown address ends without an error, so CodeField reports the code as resent and starts
  // its cooldown. Other failures are thrown on for it to show.
  async function resendCode(): Promise<void> {
    try {
      await AuthStore.forgotPassword(email);
    } catch (error) {
      // An address without an account reads like any other.
      if (!isUnknownUser(error)) throw error;
    }
  }

  return (
    <Form form={form}>
      <LoginFlowScrollView>
        <FlowText>
          A reset password code was sent to{"\n"}
          <Text className="font-bold">{email}</Text>
        </FlowText>
        <CodeField label="Reset Code" onResend={resendCode} resentText="Code resent to your email address" />
        <FormstateText label="Create New Password" name="newPassword" type="password" />
        <FormstateText
          containerClassName="mb-2"
          label="Confirm New Password"
          name="confirmPassword"
          type="password"
        />
        <SubmitButton isWaiting={isWaitingForProfile}>Reset password</SubmitButton>
        <FormErrorText />
        <ErrorText>{profileError}</ErrorText>
        <SignInHelp />
      </LoginFlowScrollView>
    </Form>
  );
}
