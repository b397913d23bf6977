/** A timer that fires later than this has been slept over. */
const LATE_MS = 1_000;
const GRACE_MS = 3_000;

/**
 * Calls `end` after so long, for who waits for an answer. On a phone that slept over it, the answer may have come by then:
 * it gets a moment to be heard. Gives what stops the wait.
 */
export function startTimeLimit(end: () => void, limitMs: number): () => void {
  const dueAt = Date.now() + limitMs;
  let timer = setTimeout(() => {
    if (Date.now() - dueAt < LATE_MS) end();
    else timer = setTimeout(end, GRACE_MS);
  }, limitMs);
  return () => clearTimeout(timer);
}
