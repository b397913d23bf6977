import { identity } from "@/platform/identity";
import type { IdentityEvent, IdentityToken, SignInResult } from "@/platform/identity/contract";
import { getConfig } from "./config";

/** Where a sign-in stands. With the challenge "SMS_MFA" it goes on with a code sent to this masked phone number. */
export type SignInState = SignInResult &
  (
    | { challengeName: "SMS_MFA"; challengeParam: { CODE_DELIVERY_DESTINATION: string | undefined } }
    | { challengeName?: undefined; wasSignedIn?: boolean }
  );

/** The device had this member's session already: nothing has changed, and `Hub` tells nothing. */
const WAS_SIGNED_IN: SignInState = { isSignedIn: true, wasSignedIn: true, nextStep: { signInStep: "DONE" } };

let isConfigured = false;

function ensureConfigured() {
  if (isConfigured) return;
  isConfigured = true;
  const config = getConfig();
  identity.configure({
    userPoolId: config.COGNITO_USER_POOL_ID ?? "",
    userPoolClientId: config.COGNITO_CLIENT_ID ?? "",
    userPoolEndpoint: config.IDENTITY_ENDPOINT,
    hostedSignIn: {
      domain: config.COGNITO_APP_WEB_DOMAIN ?? "",
      scopes: ["phone", "email", "profile", "openid", "aws.cognito.signin.user.admin"],
      redirects: [getRedirectUri()],
    },
  });
}

/** Where the hosted sign-in page returns to: the app's own scheme. */
export function getRedirectUri(): string {
  return "zeruzarev://";
}

/** Members sign in and out here, and nowhere else. `Hub` tells about it. */
export const Auth = {
  /** Failures carry the identity service's name for them in `code`, such as "UserNotFoundException". */
  async signIn(username: string, password: string): Promise<SignInState> {
    ensureConfigured();
    try {
      return withSmsChallenge(await identity.signIn({ username, password }));
    } catch (error) {
      if (!isNamed(error, "UserAlreadyAuthenticatedException")) throw withCode(error);
    }
    // A sign-out would cost the member their cart.
    const { email } = (await Auth.currentSession()).getIdToken().payload;
    if (String(email).toLowerCase() === username.toLowerCase()) return WAS_SIGNED_IN;
    await identity.signOut();
    return withSmsChallenge(await identity.signIn({ username, password }));
  },

  async signOut(): Promise<void> {
    ensureConfigured();
    await identity.signOut();
  },

  /** Fails when nobody is signed in. Asks only the device: the session may turn out to have ended. */
  async currentAuthenticatedUser() {
    ensureConfigured();
    return identity.getCurrentUser();
  },

  async currentSession() {
    ensureConfigured();
    const { clockDrift, tokens } = await identity.fetchAuthSession();
    return {
      getIdToken: () => describeToken(tokens?.idToken),
      getAccessToken: () => describeToken(tokens?.accessToken),
      isValid: () => tokens?.idToken !== undefined,
      /** By the clock of the identity service: the device's may be hours off. */
      hasExpired(): boolean {
        const exp = tokens?.idToken?.payload.exp;
        return exp !== undefined && Date.now() + clockDrift >= exp * 1000;
      },
    };
  },

  /** Gives a new ID token, or none where the pool has ended the session: that signs the member out. */
  async renewSession(): Promise<IdToken | undefined> {
    ensureConfigured();
    const { tokens } = await identity.fetchAuthSession({ forceRefresh: true });
    return tokens && describeToken(tokens.idToken);
  },

  /** The identity client knows which sign-in waits for the code, so `user` and the challenge's name aren't needed. */
  async confirmSignIn(_user: unknown, code: string, _challengeName?: string): Promise<SignInResult> {
    ensureConfigured();
    return identity.confirmSignIn({ challengeResponse: code });
  },

  /** Has a code sent, with which `forgotPasswordSubmit` sets the new password. */
  async forgotPassword(username: string) {
    ensureConfigured();
    try {
      return await identity.resetPassword({ username });
    } catch (error) {
      throw withCode(error);
    }
  },

  async forgotPasswordSubmit(
    username: string,
    confirmationCode: string,
    newPassword: string,
    clientMetadata: Record<string, string>,
  ): Promise<void> {
    ensureConfigured();
    try {
      await identity.confirmResetPassword({
        username,
        confirmationCode,
        newPassword,
        options: { clientMetadata },
      });
    } catch (error) {
      throw withCode(error);
    }
  },

  async federatedSignIn({ provider }: { provider: string }): Promise<void> {
    ensureConfigured();
    await identity.signInWithRedirect(provider);
  },
};

function withSmsChallenge(result: SignInResult): SignInState {
  const { signInStep, codeDeliveryDetails } = result.nextStep;
  if (signInStep !== "CONFIRM_SIGN_IN_WITH_SMS_CODE") return result;
  return {
    ...result,
    challengeName: "SMS_MFA",
    challengeParam: { CODE_DELIVERY_DESTINATION: codeDeliveryDetails?.destination },
  };
}

function isNamed(error: unknown, name: string): boolean {
  return error instanceof Error && error.name === name;
}

function withCode(error: unknown): unknown {
  if (error instanceof Error && error.name && !("code" in error)) {
    return Object.assign(error, { code: error.name });
  }
  return error;
}

export type IdToken = ReturnType<typeof describeToken>;

function describeToken(token: IdentityToken | undefined) {
  return { getJwtToken: () => token?.toString(), payload: token?.payload ?? {} };
}

type Handler = (event: IdentityEvent) => void;

const unsubscribers = new Map<Handler, () => void>();

/** Tells the app what happens to the member's session: "signIn" and "signOut" on the channel "auth". */
export const Hub = {
  listen(channel: string, handler: Handler): () => void {
    ensureConfigured();
    const unsubscribe = identity.listen(channel, channel === "auth" ? withAppNames(handler) : handler);
    const stop = () => {
      unsubscribe();
      if (unsubscribers.get(handler) === stop) unsubscribers.delete(handler);
    };
    unsubscribers.set(handler, stop);
    return stop;
  },

  remove(_channel: string, handler: Handler): void {
    unsubscribers.get(handler)?.();
  },
};

const APP_NAMES: Record<string, string> = { signedIn: "signIn", signedOut: "signOut" };

function withAppNames(handler: Handler): Handler {
  return (capsule) => {
    const event = APP_NAMES[capsule.payload.event];
    handler(event ? { ...capsule, payload: { ...capsule.payload, event } } : capsule);
  };
}
