import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { reaction } from "mobx";
import { useEffect, useState } from "react";
import { PLATFORMS } from "@/constants";
import { useRecaptcha } from "@/services/recaptcha";
import { SIGN_IN_FAILED } from "@/stores/auth/AuthStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { type FlowParams, SCREEN_NAMES } from "./flowRoutes";
import { useLoginFlowContext } from "./LoginFlowContext";

/** Steps that the identity service may ask for, and for which the app has no screen. */
const OTHER_STEPS: Partial<Record<string, string>> = {
  CONFIRM_SIGN_UP: "Please verify your account with the link we emailed you before you sign in.",
  RESET_PASSWORD: "Please reset your password before you sign in.",
};

type Credentials = { email: string; password: string };

/** Signs in, and tells how the profile fares that the app then loads by itself. */
export function useSignIn(action: "sign_in" | "sign_in_after_reset") {
  const { AuthStore, MemberStore } = useRootStore();
  const { passwordRef } = useLoginFlowContext();
  const navigation = useNavigation<NavigationProp<FlowParams>>();
  const { executeRecaptcha } = useRecaptcha();
  const [hasSignedIn, setHasSignedIn] = useState(false);
  // The store forgets its error at each new attempt, which would make the text flicker.
  const [profileError, setProfileError] = useState("");

  useEffect(
    () =>
      reaction(
        () => MemberStore.error,
        (error) => error && setProfileError(error),
      ),
    [MemberStore],
  );

  /** Opens the screen for the SMS code if the account asks for one. Fails with a message for the user. */
  async function signIn({ email, password }: Credentials): Promise<void> {
    setProfileError("");
    setHasSignedIn(false);
    const token = await executeRecaptcha(action);
    const protection = { token, useEnterprise: true, platform: PLATFORMS.ANDROID };
    const { user } = await AuthStore.signIn({ email, password, ...protection });
    if (user.challengeName === "SMS_MFA") {
      passwordRef.current = password;
      navigation.navigate(SCREEN_NAMES.CONFIRM_SIGN_IN, { user, email });
    } else if (user.isSignedIn) {
      if (user.wasSignedIn) MemberStore.loadProfile();
      setHasSignedIn(true);
    } else {
      throw new Error(OTHER_STEPS[user.nextStep.signInStep] ?? SIGN_IN_FAILED);
    }
  }

  return { signIn, isWaitingForProfile: hasSignedIn && !profileError, profileError };
}
