import { startTimeLimit } from "@/time/startTimeLimit";

/** Hermes takes no more arguments in one call. */
const LARGEST_PART = 4096;
const LAST_OF_ASCII = 0x7f;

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
  const decode = createDecoder();
  let text = "";
  while (reader) {
    const { done, value } = await hear(reader.read());
    if (done) break;
    text += decode(value);
  }
  return { response, text };
}

/**
 * Turns the pieces of an answer into text. The decoder that Hermes is given looks at each byte in JavaScript, so it gets
 * only the parts that hold more than ASCII.
 */
function createDecoder(): (piece: Uint8Array) => string {
  const decoder = new TextDecoder();
  const encoder = new TextEncoder();
  // The decoder also gets the beginning, where a byte order mark may stand, and the rest of a character that was cut.
  let lastByte = Number.POSITIVE_INFINITY;
  return (piece) => {
    let text = "";
    for (let start = 0; start < piece.length; start += LARGEST_PART) {
      const part = piece.subarray(start, start + LARGEST_PART);
      const asAscii: string = Reflect.apply(String.fromCharCode, undefined, part);
      // Anything else takes more than a byte.
      const isAscii = lastByte <= LAST_OF_ASCII && encoder.encode(asAscii).length === part.length;
      text += isAscii ? asAscii : decoder.decode(part, { stream: true });
      lastByte = part[part.length - 1] ?? lastByte;
    }
    return text;
  };
}
