export type IdentitySettings = {
  userPoolId: string;
  userPoolClientId: string;
  /** Where a local pool answers; without it the real one does. */
  userPoolEndpoint: string | undefined;
  hostedSignIn: { domain: string; scopes: string[]; redirects: string[] };
};

export type IdentityToken = { toString(): string; payload: { exp?: number; [claim: string]: unknown } };

/** What comes after a sign-in step: "DONE", "CONFIRM_SIGN_IN_WITH_SMS_CODE" or another step of the pool. */
export type SignInResult = {
  isSignedIn: boolean;
  nextStep: { signInStep: string; codeDeliveryDetails?: { destination?: string } };
};

export type IdentityEvent = {
  channel: string;
  payload: { event: string; data?: unknown; message?: string };
};

/**
 * The member accounts. The session stays on the device until the member signs out. Failures carry the pool's name for
 * them, such as "NotAuthorizedException". A request that gets no answer fails after a while.
 */
export type IdentityClient = {
  configure(settings: IdentitySettings): void;
  signIn(credentials: { username: string; password: string }): Promise<SignInResult>;
  /** Answers the step that the latest `signIn` asked for. */
  confirmSignIn(answer: { challengeResponse: string }): Promise<SignInResult>;
  /** The device forgets the session at once. The pool hears of it as soon as it can be reached. */
  signOut(): Promise<void>;
  /** Fails when nobody is signed in. Asks only the device: the pool may have ended the session. */
  getCurrentUser(): Promise<{ username: string; userId: string }>;
  /** Renews tokens that have run out, or with `forceRefresh` any. No tokens when nobody is signed in. */
  fetchAuthSession(options?: { forceRefresh: boolean }): Promise<{
    tokens?: { idToken?: IdentityToken; accessToken: IdentityToken };
    /** How far the pool's clock was ahead of the device's when it issued the tokens, in milliseconds. */
    clockDrift: number;
  }>;
  /** Has a code sent to the member. */
  resetPassword(input: { username: string }): Promise<unknown>;
  confirmResetPassword(input: {
    username: string;
    confirmationCode: string;
    newPassword: string;
    options: { clientMetadata: Record<string, string> };
  }): Promise<void>;
  signInWithRedirect(provider: string): Promise<void>;
  /** On the channel "auth": "signedIn" after each completed sign-in, "signedOut" after each end of a session. */
  listen(channel: string, handler: (event: IdentityEvent) => void): () => void;
};
