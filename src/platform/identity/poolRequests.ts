import { cognitoUserPoolsTokenProvider } from "aws-amplify/auth/cognito";
import { fetchUnlessSilent, SilenceError } from "../fetchUnlessSilent";
import { sendOnceHeaders } from "../sendOnceHeaders";

/** Every call to the API waits for a renewal of the tokens, so this is far less than the API's own limit. */
const SILENCE_LIMIT_MS = 20_000;

/** What uses up a code or challenge. The client would repeat it without an answer, and take the refusal for one. */
const USES_UP = ["ConfirmForgotPassword", "RespondToAuthChallenge"];

export type PoolRequest = Pick<RequestInit, "method" | "headers" | "body"> & { address: string };

let send: typeof fetch;

/**
 * Stands between the identity client and the pool, which `revoke` asks to end a session. Remove once the client takes a
 * `fetch`: it knows only the global one.
 */
export function watchPoolRequests(revoke: (request: PoolRequest) => void): void {
  send = globalThis.fetch;
  globalThis.fetch = async (address, request = {}) => {
    const operation = new Headers(request.headers).get("x-amz-target")?.split(".").at(-1);
    if (!operation) return send(address, request);
    const { method, headers, body } = request;
    const poolRequest = { address: String(address), method, headers, body };
    if (operation === "RevokeToken") {
      revoke(poolRequest);
      // The client forgets the session only after the answer.
      return new Response("{}");
    }
    if (USES_UP.includes(operation)) return askPoolOnce(poolRequest);
    const response = await askPool(poolRequest);
    if (operation === "GetTokensFromRefreshToken" && !(await isSessionOf(poolRequest))) {
      // The client would put the session back, or take the next member's away.
      throw new Error("The session has ended meanwhile");
    }
    return response;
  };
}

/** Fails when the connection hangs, and when only a gateway answers. The client shares one renewal among all who ask: giving up the wait wouldn't do. */
export async function askPool({ address, ...request }: PoolRequest): Promise<Response> {
  const options = { ...request, send, silenceLimitMs: SILENCE_LIMIT_MS };
  const { response, text } = await fetchUnlessSilent(address, options).catch((error: Error) => {
    // The client knows a broken connection, which it tries again, only by this type. Android's own has another.
    throw error.name === "SilenceError" ? error : new TypeError("Network request failed", { cause: error });
  });
  if (response.status >= 500) throw new TypeError(`The pool answered with ${response.status}`);
  return new Response(text, { headers: [...response.headers], status: response.status });
}

async function askPoolOnce(request: PoolRequest): Promise<Response> {
  const headers = new Headers(request.headers);
  for (const [name, value] of Object.entries(sendOnceHeaders)) headers.set(name, value);
  return askPool({ ...request, headers }).catch((cause) => {
    throw new SilenceError("The connection broke before an answer", { cause });
  });
}

/** Whether the device still has the session that the request renews. */
async function isSessionOf({ body }: PoolRequest): Promise<boolean> {
  const kept = await cognitoUserPoolsTokenProvider.authTokenStore.loadTokens();
  return JSON.parse(String(body)).RefreshToken === kept?.refreshToken;
}
