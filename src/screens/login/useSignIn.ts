import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { reaction } from "mobx";
import { useEffect, useState } from "react";
import { PLATFORMS } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { Auth } from "@/services/auth";
import { useRecaptcha } from "@/services/recaptcha";
import { SIGN_IN_FAILED } from "@/stores/auth/AuthStore";
import { isSomebodySignedIn } from "@/stores/member/isSomebodySignedIn";
import { useRootStore } from "@/stores/RootStoreContext";
import { type FlowParams, SCREEN_NAMES } from "./flowRoutes";
import { useLoginFlowContext } from "./LoginFlowContext";

/** Steps that the identity service may ask for, and for which the app has no screen. */
const OTHER_STEPS: Partial<Record<string, string>> = {
  CONFIRM_SIGN_UP: "Please verify your account with the link we emailed you before you sign in.",
  RESET_PASSWORD: "Please reset your password before you sign in.",
};

type Credentials = { email: string; password: string };

/** Signs in, and watches for the profile that the app then loads by itself: `onProfile` gets called once one is there. */
export function useSignIn(action: "sign_in" | "sign_in_after_reset", onProfile: () => void) {
  const { AuthStore, MemberStore } = useRootStore();
  const { passwordRef } = useLoginFlowContext();
  const navigation = useNavigation<NavigationProp<FlowParams>>();
  const { executeRecaptcha } = useRecaptcha();
  const [signedInEmail, setSignedInEmail] = useState<string>();
  // The store forgets its error at each new attempt, which would make the text flicker.
  const [profileError, setProfileError] = useState("");

  const handleProfile = useEffectEvent(onProfile);
  useEffect(
    () =>
      reaction(
        () => ({ error: MemberStore.error, isSignedIn: MemberStore.isSignedIn }),
        ({ error, isSignedIn }) => {
          if (error) setProfileError(error);
          else if (isSignedIn) handleProfile();
        },
        { fireImmediately: true },
      ),
    [MemberStore],
  );

  /** Opens the screen for the SMS code if the account asks for one. Fails with a message for the user. */
  async function signIn({ email, password }: Credentials): Promise<void> {
    setProfileError("");
    // Only the profile is missing. A second sign-in would begin with a sign-out, which empties the cart.
    if (email === signedInEmail && (await isSomebodySignedIn(Auth))) return MemberStore.loadProfile();

    setSignedInEmail(undefined);
    const token = await executeRecaptcha(action);
    const protection = { token, useEnterprise: true, platform: PLATFORMS.ANDROID };
    const { user } = await AuthStore.signIn({ email, password, ...protection });
    if (user.challengeName === "SMS_MFA") {
      passwordRef.current = password;
      navigation.navigate(SCREEN_NAMES.CONFIRM_SIGN_IN, { user, email });
    } else if (user.isSignedIn) {
      setSignedInEmail(email);
    } else {
      throw new Error(OTHER_STEPS[user.nextStep.signInStep] ?? SIGN_IN_FAILED);
    }
  }

  return { signIn, isWaitingForProfile: signedInEmail !== undefined && !profileError, profileError };
}
