/*
 * Names the screens of the account flow and types what each is opened with, so that a wrong name
 * or a missing param fails to compile.
 */
import type { NativeStackScreenProps } from "@react-navigation/native-stack";
import type { Landing } from "@/navigation/routes";
import type { SignInState } from "@/services/auth";

/**
 * `as const` keeps the literal types, which lets the values serve as keys of `FlowParams`.
 */
export const SCREEN_NAMES = {
  ACCOUNT_SOCIAL: "AccountSocial",
  ACCOUNT_SIGN_IN: "AccountSignIn",
  ACCOUNT_CREATE: "AccountCreate",
  FORGOT_PASSWORD: "ForgotPassword",
  CREATE_NEW_PASSWORD: "CreateNewPassword",
  CONFIRM_SIGN_IN: "ConfirmSignIn",
} as const;

/** What the screens inside the account flow are opened with. No password travels here: see `passwordRef`. */
export type FlowParams = {
  AccountSocial: Landing | undefined;
  AccountSignIn: (Landing & { afterSignUp?: boolean }) | undefined;
  AccountCreate: Landing | undefined;
  ForgotPassword: (Landing & { email?: string }) | undefined;
  /**
   * The email is required here, as the reset code belongs to one account.
   */
  CreateNewPassword: Landing & { email: string };
  ConfirmSignIn: Landing & { user: SignInState; email: string };
};

export type FlowScreenProps<Name extends keyof FlowParams> = NativeStackScreenProps<FlowParams, Name>;
