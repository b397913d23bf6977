import { startTimeLimit } from "./startTimeLimit";

/** Fails with `failure` when no answer comes in time. What comes later is ignored. */
export async function inTime<Answer>(
  answer: Promise<Answer>,
  limitMs: number,
  failure: Error,
): Promise<Answer> {
  let stopWaiting = () => {};
  const timeLimit = new Promise<never>((_resolve, reject) => {
    stopWaiting = startTimeLimit(() => reject(failure), limitMs);
  });
  try {
    return await Promise.race([answer, timeLimit]);
  } finally {
    stopWaiting();
  }
}
