import { fetchUnlessSilent } from "../fetchUnlessSilent";

/** Every call to the API waits for a renewal of the tokens, so this is far less than the API's own limit. */
const SILENCE_LIMIT_MS = 20_000;

/**
 * Ends the identity client's requests when they hang. It shares one renewal among all who ask, so that giving up the
 * wait wouldn't do. Remove once the client takes a time limit or a `fetch`: it knows only the global one.
 */
export function limitSilence(): void {
  const send = globalThis.fetch;
  globalThis.fetch = async (address, request) => {
    if (!isForIdentityPool(request)) return send(address, request);
    const { response, text } = await fetchUnlessSilent(address, {
      ...request,
      send,
      silenceLimitMs: SILENCE_LIMIT_MS,
    });
    return new Response(text, { headers: [...response.headers], status: response.status });
  };
}

function isForIdentityPool(request: RequestInit | undefined): boolean {
  return new Headers(request?.headers).has("x-amz-target");
}
