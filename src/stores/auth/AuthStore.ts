import { flow, getEnv, toGenerator, types } from "mobx-state-tree";
import { COGNITO_AUTH_FLOWS } from "@/constants";
import { ApiError, getFirstFailure, isUnanswered } from "@/services/api/ApiError";
import type { VariablesOf } from "@/services/api/graphql";
import type { StoreEnvironment } from "../environment";
import {
  MIGRATE,
  MIGRATE_WITHOUT_PASSWORD,
  REFRESH_CATERING_ORDER_CREDENTIALS,
  SIGN_UP,
  SIGN_UP_MEMBER,
} from "./documents";

export const SIGN_IN_FAILED = "We couldn’t sign you in. Please check your details and try again.";

/** Word for word what the identity service says to a wrong code. */
const WRONG_RESET_CODE = "Invalid verification code provided, please try again.";

const CODE_SPENT = "This code is no longer valid. Please request a new one.";

/** The identity client's failures in which the service has said nothing. */
const UNANSWERED = ["NetworkError", "SilenceError"];

/** With these codes the API's message is written for the user. */
const SHOWN_CODES = ["UNAUTHENTICATED", "VALIDATION_ERROR", "FORBIDDEN"];

type SignUpInput = VariablesOf<typeof SIGN_UP>["input"];

type SignInInput = {
  email: string;
  password: string;
  /** reCAPTCHA token. Without it an account of the former member system can't be moved. */
  token?: string;
  useEnterprise?: boolean;
  platform?: string;
};

type NewPassword = { username: string; code: string; newPassword: string; mobile: string };

/**
 * The steps into an account and out of it. Each fails with an error whose message is written for the user. The identity
 * service keeps the session; who the member is stands in `MemberStore`.
 */
export const AuthStore = types
  .model("AuthStore", { isSigningIn: false, isSigningOut: false })
  .actions((self) => ({
    /** `user.challengeName` is "SMS_MFA" when a code was sent, which `confirmSignIn` takes. */
    signIn: flow(function* (input: SignInInput) {
      self.isSigningIn = true;
      try {
        return yield* toGenerator(signIn(getEnv<StoreEnvironment>(self), input));
      } finally {
        self.isSigningIn = false;
      }
    }),

    async confirmSignIn({ user, code }: { user: unknown; code: string }): Promise<void> {
      const { Auth } = getEnv<StoreEnvironment>(self);
      const { isSignedIn } = await Auth.confirmSignIn(user, code, "SMS_MFA").catch(failInUserWords);
      if (!isSignedIn) throw new Error(SIGN_IN_FAILED);
    },

    async signUpMember(
      input: SignUpInput,
      token: string,
      useEnterprise?: boolean,
      platform?: string,
    ): Promise<void> {
      const client = await getEnv<StoreEnvironment>(self).getApiClient();
      await client.mutate({ mutation: SIGN_UP_MEMBER, variables: { input, token, useEnterprise, platform } });
    },

    async signUp(input: SignUpInput): Promise<void> {
      const client = await getEnv<StoreEnvironment>(self).getApiClient();
      await client.mutate({ mutation: SIGN_UP, variables: { input } });
    },

    /** By the member's own wish. */
    signOut: flow(function* () {
      self.isSigningOut = true;
      try {
        yield getEnv<StoreEnvironment>(self).Auth.signOut();
      } finally {
        self.isSigningOut = false;
      }
    }),

    async forgotPassword(username: string): Promise<void> {
      await getEnv<StoreEnvironment>(self).Auth.forgotPassword(username).catch(failInUserWords);
    },

    /** Starts a reset for a member of the former member system, or does nothing when that has no such member either. */
    async forgotPasswordWithMigration(
      username: string,
      token: string,
      useEnterprise?: boolean,
      platform?: string,
    ): Promise<void> {
      if (!token) throw new Error("reCAPTCHA token required for migration");
      const { Auth, getApiClient } = getEnv<StoreEnvironment>(self);
      const client = await getApiClient();
      const { data } = await client.mutate({
        mutation: MIGRATE_WITHOUT_PASSWORD,
        variables: { input: { username }, token, useEnterprise, platform },
      });
      if (data.migrateWithoutPassword) await Auth.forgotPassword(username).catch(failInUserWords);
    },

    async forgotPasswordSubmit({ username, code, newPassword, mobile }: NewPassword): Promise<void> {
      const { Auth } = getEnv<StoreEnvironment>(self);
      const metadata = { mobile, flow: COGNITO_AUTH_FLOWS.FORGOT_PASSWORD };
      try {
        await Auth.forgotPasswordSubmit(username, code, newPassword, metadata);
      } catch (error) {
        // Nobody shall learn here whether an address has an account.
        if (isUnknownUser(error)) throw new Error(WRONG_RESET_CODE);
        failInUserWords(error);
      }
    },

    async refreshCateringOrderCredentials() {
      const client = await getEnv<StoreEnvironment>(self).getMemberClient();
      const { data } = await client.mutate({ mutation: REFRESH_CATERING_ORDER_CREDENTIALS });
      return data.refreshCateringOrderCredentials ?? { success: false };
    },
  }));

async function signIn(
  { Auth, getApiClient }: StoreEnvironment,
  { email, password, token, useEnterprise, platform }: SignInInput,
) {
  try {
    return { user: await Auth.signIn(email, password) };
  } catch (error) {
    if (getCode(error) === "NotAuthorizedException") {
      await Auth.signOut();
      throw error;
    }
    if (!isUnknownUser(error) || !token) failToSignIn(error);
  }

  // The identity service doesn't know the member: the former member system may.
  try {
    const client = await getApiClient();
    const input = { username: email, password };
    await client.mutate({ mutation: MIGRATE, variables: { input, token, useEnterprise, platform } });
  } catch (error) {
    throw isUnanswered(error) ? error : new Error(displayableErrorMessage(error));
  }
  return { user: await Auth.signIn(email, password).catch(failToSignIn) };
}

/** The identity service has no account with this address. The former member system may. */
export function isUnknownUser(error: unknown): boolean {
  return getCode(error) === "UserNotFoundException";
}

function getCode(error: unknown): unknown {
  return error instanceof Error && "code" in error ? error.code : undefined;
}

/** What a failed move tells the user: the API's own message where that is meant for users. */
function displayableErrorMessage(error: unknown): string {
  const { message, extensions } = getFirstFailure(error) ?? {};
  return (SHOWN_CODES.includes(extensions?.code ?? "") && message) || SIGN_IN_FAILED;
}

function failToSignIn(error: unknown): never {
  failIfUnanswered(error);
  throw new Error(SIGN_IN_FAILED);
}

/** The two services read the same to the user when they can't be reached. */
function failIfUnanswered(error: unknown): void {
  if (error instanceof Error && UNANSWERED.includes(error.name)) throw new ApiError({ cause: error });
}

function failInUserWords(error: unknown): never {
  failIfUnanswered(error);
  throw isCodeSpent(error) ? new Error(CODE_SPENT) : error;
}

/** What the user would read is written for developers. */
function isCodeSpent(error: unknown): boolean {
  if (!(error instanceof Error)) return false;
  // A sign-in that fails, as when a new code is asked for, makes the client forget the one that waited.
  return error.name === "SignInException" || error.message.startsWith("Invalid session for the user");
}
