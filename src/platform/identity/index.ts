import { Amplify } from "aws-amplify";
import {
  confirmResetPassword,
  confirmSignIn,
  fetchAuthSession,
  resetPassword,
  signIn,
  signInWithRedirect,
  signOut,
} from "aws-amplify/auth";
import { cognitoUserPoolsTokenProvider } from "aws-amplify/auth/cognito";
import { ConsoleLogger, Hub } from "aws-amplify/utils";
import type { IdentityClient, IdentityEvent } from "./contract";
import { endAtPool, tellPool } from "./endedSessions";
import { watchPoolRequests } from "./poolRequests";
import { decodeTokensOnce, sessionStorage } from "./sessionStorage";

export const identity: IdentityClient = {
  configure({ userPoolId, userPoolClientId, userPoolEndpoint, hostedSignIn }) {
    // It would warn at every start that the pool is a local one.
    ConsoleLogger.LOG_LEVEL = "ERROR";
    Amplify.configure({
      Auth: {
        Cognito: {
          userPoolId,
          userPoolClientId,
          userPoolEndpoint,
          loginWith: {
            oauth: {
              domain: hostedSignIn.domain,
              scopes: hostedSignIn.scopes,
              redirectSignIn: hostedSignIn.redirects,
              redirectSignOut: hostedSignIn.redirects,
              responseType: "code",
            },
          },
        },
      },
    });
    cognitoUserPoolsTokenProvider.setKeyValueStorage(sessionStorage);
    decodeTokensOnce(cognitoUserPoolsTokenProvider.authTokenStore);
    watchPoolRequests(endAtPool);
    Hub.listen("auth", reportEndedSession);
  },
  signIn,
  confirmSignIn,
  signOut,
  async getCurrentUser() {
    // The client's own function would renew a session that has run out, and fail without a connection.
    const tokens = await cognitoUserPoolsTokenProvider.authTokenStore.loadTokens();
    if (!tokens) throw new Error("Nobody is signed in");
    return { username: tokens.username, userId: String(tokens.accessToken.payload.sub) };
  },
  async fetchAuthSession(options) {
    // The app is about to send something: the pool may be within reach again.
    tellPool();
    const { tokens } = await fetchAuthSession(options).catch((error: Error) => {
      // The client forgets the tokens with each of these failures, and tells so only with some.
      if (SESSION_ENDED.test(error.name)) return { tokens: undefined };
      throw error;
    });
    const kept = tokens && (await cognitoUserPoolsTokenProvider.authTokenStore.loadTokens());
    return { tokens, clockDrift: kept?.clockDrift ?? 0 };
  },
  resetPassword,
  confirmResetPassword,
  signInWithRedirect: (provider) =>
    signInWithRedirect({ provider: isKnownProvider(provider) ? provider : { custom: provider } }),
  listen: (channel, handler) => Hub.listen(channel, handler),
};

function isKnownProvider(provider: string): provider is "Apple" | "Facebook" | "Google" {
  return ["Apple", "Facebook", "Google"].includes(provider);
}

/** With these failures the pool refuses for good to renew a session. */
const SESSION_ENDED =
  /^(NotAuthorized|TokenRevoked|UserNotFound|PasswordResetRequired|UserNotConfirmed|RefreshTokenReuse)/;

/** The client then forgets the tokens, but reports no sign-out. */
function reportEndedSession({ payload }: IdentityEvent) {
  if (payload.event !== "tokenRefresh_failure") return;
  const { error } = payload.data as { error?: Error };
  if (error && SESSION_ENDED.test(error.name)) Hub.dispatch("auth", { event: "signedOut" });
}
