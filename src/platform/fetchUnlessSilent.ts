import { startTimeLimit } from "@/time/startTimeLimit";

/** The other side has said nothing for too long. */
export class SilenceError extends Error {
  override name = "SilenceError";
}

type Options = RequestInit & {
  silenceLimitMs: number;
  /** Sends in place of the global `fetch`. */
  send?: typeof fetch;
};

/**
 * Fetches a whole answer, however long that takes, as long as something keeps arriving. A connection can hang for good:
 * after the limit the request is ended, and this rejects.
 */
export async function fetchUnlessSilent(
  address: Parameters<typeof fetch>[0],
  { silenceLimitMs, send = fetch, signal, ...request }: Options,
): Promise<{ response: Response; text: string }> {
  const ending = new AbortController();
  const end = () => ending.abort();

  async function hear<Piece>(piece: Promise<Piece>): Promise<Piece> {
    let stopWaiting = () => {};
    const silence = new Promise<never>((_, reject) => {
      stopWaiting = startTimeLimit(() => {
        reject(new SilenceError(`No answer for ${silenceLimitMs} ms`));
        end();
      }, silenceLimitMs);
    });
    signal?.addEventListener("abort", end);
    try {
      return await Promise.race([piece, silence]);
    } finally {
      stopWaiting();
      signal?.removeEventListener("abort", end);
    }
  }

  if (signal?.aborted) end();
  const response = await hear(send(address, { ...request, signal: ending.signal }));
  // `response.text()` would tell nothing of its progress, and on Android it never ends once the connection broke.
  const reader = response.body?.getReader();
  const decoder = new TextDecoder();
  let text = "";
  while (reader) {
    const { done, value } = await hear(reader.read());
    if (done) break;
    text += decoder.decode(value, { stream: true });
  }
  return { response, text };
}
