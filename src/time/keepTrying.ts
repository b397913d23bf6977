const PAUSE_MS = 15_000;

/**
 * Tries again after 15 seconds, and then waits as long as it has in all, but no longer than `longestPauseMs`. A hundred
 * thousand apps that ask at each chance would keep a server down. Gives what ends it.
 */
export function keepTrying(attempt: () => unknown, longestPauseMs = 45_000): () => void {
  let waitedMs = 0;
  let dueMs = PAUSE_MS;
  const timer = setInterval(() => {
    waitedMs += PAUSE_MS;
    if (waitedMs < dueMs) return;
    dueMs += Math.min(waitedMs, longestPauseMs);
    attempt();
  }, PAUSE_MS);
  return () => clearInterval(timer);
}
