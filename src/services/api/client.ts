import { v4 as uuid } from "uuid";
import { developmentConsole } from "@/platform/logging";
import { sendOnceHeaders } from "@/platform/sendOnceHeaders";
import { isRecent } from "@/time/dateTime";
import { Auth, type IdToken } from "../auth";
import { getConfig } from "../config";
import { crashlytics } from "../crashlytics";
import { API } from "./API";
import { ApiError, getFirstFailure, isUnanswered } from "./ApiError";
import { type DocumentDecoration, getDocumentText } from "./graphql";

const QUERY_RETRIES = 1;
const RETRY_PAUSE_MS = 500;
const RENEWAL_PAUSE_MS = 5 * 60_000;

/** Tells the server which requests come from the same run of the app. */
const groupSessionId = uuid();

/**
 * A second try has got no answer either. Until something gets one, all is tried once: what matters is loaded again later,
 * and twice the requests would keep a server down.
 */
let isApiSilent = false;

/** What the pool last gave in place of a refused token. */
let renewal: { token?: string; at: number } = { at: 0 };

/** Whether even a second try was refused, and no member's request answered since. */
let isEachTokenRefused = false;

/** Variables may be left out where the document needs none. */
type Given<Variables> =
  Partial<Variables> extends Variables ? { variables?: Variables } : { variables: Variables };

/** Sends operations as the member who was signed in when it was made, or as a guest. Fails with an `ApiError`. */
export type ApiClient = {
  /** False also for a member whose session couldn't be renewed just now. */
  sendsAsMember: boolean;
  /**
   * Tried once more when no answer comes, when the API refuses a token that can be renewed, and as a guest when the
   * session turns out to have ended.
   */
  query<Data, Variables>(
    operation: { query: DocumentDecoration<Data, Variables> } & Given<Variables>,
  ): Promise<{ data: Data }>;
  /** Never sent twice: the server may have carried out what it didn't answer. */
  mutate<Data, Variables>(
    operation: { mutation: DocumentDecoration<Data, Variables> } & Given<Variables>,
  ): Promise<{ data: Data }>;
};

/**
 * Ask for a new client right before each operation: the member may have signed out since the last. After `closing`
 * nobody is left to hear of its requests: they are ended, and neither answer nor fail.
 */
export async function getApiClient(closing?: AbortSignal): Promise<ApiClient> {
  return createClient(await getIdToken().catch(() => undefined), closing);
}

/**
 * `getApiClient` for what is a member's own. It fails while their session can't be renewed: the API would take them for
 * a guest, who has nothing.
 */
export async function getMemberClient(closing?: AbortSignal): Promise<ApiClient> {
  const idToken = await getIdToken().catch((cause) => {
    throw new ApiError({ cause, wasSent: false });
  });
  return createClient(idToken, closing);
}

function createClient(memberToken: IdToken | undefined, closing?: AbortSignal): ApiClient {
  let idToken = memberToken;

  async function send<Data, Variables>(
    document: DocumentDecoration<Data, Variables>,
    variables: unknown,
    headers?: Record<string, string>,
  ) {
    const query = getDocumentText(document);
    // A crash reporter that never answers would hold back every request.
    crashlytics.setCurrentApiCall(query);
    try {
      // Nothing may wait between these two: all clients share the one transport.
      API.configure(getTransport(idToken?.getJwtToken(), headers));
      const answer = await API.graphql<Data>({ query, variables, signal: closing });
      if (idToken) isEachTokenRefused = false;
      return answer;
    } catch (error) {
      if (closing?.aborted) return new Promise<never>(() => {});
      throw error;
    }
  }

  return {
    sendsAsMember: !!memberToken,

    async query({ query, variables = {} }) {
      const ask = () => retry("Query", QUERY_RETRIES, () => send(query, variables));
      try {
        return await ask();
      } catch (error) {
        if (!idToken || !isTokenRefused(error)) throw error;
        // A guest gets menu, restaurants and flags too.
        idToken = await renew(idToken, error);
        return ask().catch((secondError) => {
          isEachTokenRefused ||= isTokenRefused(secondError);
          throw secondError;
        });
      }
    },

    async mutate({ mutation, variables }) {
      try {
        return await retry("Mutation", 0, () => send(mutation, variables, sendOnceHeaders));
      } catch (error) {
        if (idToken && isTokenRefused(error)) await renew(idToken, error).catch(() => {});
        throw error;
      }
    },
  };
}

function isTokenRefused(error: unknown): boolean {
  return getFirstFailure(error)?.extensions?.code === "UNAUTHENTICATED";
}

/**
 * Where the API has refused a token, the pool decides: it gives a new one, or the member is signed out. While it can't be
 * reached nothing is decided, and the refusal doesn't count. For a while it isn't asked about the token that it has just
 * given: an API that refuses all would take it down as well. That token goes out once more, since one of many servers may
 * have refused it alone.
 */
async function renew(refused: IdToken, refusal: unknown): Promise<IdToken | undefined> {
  if (refused.getJwtToken() === renewal.token && isRecent(renewal.at, RENEWAL_PAUSE_MS)) {
    if (isEachTokenRefused) throw refusal;
    return refused;
  }
  const renewed = await Auth.renewSession().catch((cause) => {
    throw new ApiError({ cause });
  });
  renewal = { token: renewed?.getJwtToken(), at: Date.now() };
  // Another member is signed in by now.
  if (renewed && renewed.payload.sub !== refused.payload.sub) throw refusal;
  return renewed;
}

/** None for a guest. Signs out a member whose session has run out, and fails while it can't be renewed. */
async function getIdToken(): Promise<IdToken | undefined> {
  const session = await Auth.currentSession();
  if (session.hasExpired()) {
    await Auth.signOut();
    return undefined;
  }
  return session.isValid() ? session.getIdToken() : undefined;
}

function getTransport(idToken: string | undefined, headers?: Record<string, string>) {
  return {
    graphql_endpoint: `${getBaseAddress()}/${idToken ? "private" : "public"}/graphql`,
    graphql_headers: () => ({
      Authorization: idToken,
      "group-session-id": groupSessionId,
      ...headers,
    }),
  };
}

function getBaseAddress(): string {
  const { API_URL = "" } = getConfig();
  // An Android emulator finds the development machine at this address.
  return API_URL.replace("http://localhost", "http://10.0.2.2").replace(/\/+$/, "");
}

async function retry<Answer>(kind: string, retries: number, attempt: () => Promise<Answer>): Promise<Answer> {
  const attempts = isApiSilent ? 1 : 1 + retries;
  for (let number = 1; ; number++) {
    try {
      const answer = await attempt();
      isApiSilent = false;
      return answer;
    } catch (error) {
      if (!isUnanswered(error)) {
        isApiSilent = false;
        throw error;
      }
      isApiSilent ||= number > 1;
      const retriesLeft = attempts - number;
      developmentConsole.warn(`${kind}: Attempt ${number} failed. Retries left: ${retriesLeft}`);
      if (retriesLeft === 0) throw error;
      await new Promise((resolve) => setTimeout(resolve, RETRY_PAUSE_MS));
    }
  }
}
