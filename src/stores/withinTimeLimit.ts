import { ApiError } from "@/services/api/ApiError";
import { startTimeLimit } from "@/time/startTimeLimit";

/** As long as the start waits. */
const BRIEF_MS = 8_000;

/** Fails as a broken connection does when no answer comes in time. What comes later is ignored. */
export async function withinTimeLimit<Answer>(answer: Promise<Answer>, limitMs: number): Promise<Answer> {
  let stopWaiting = () => {};
  const timeLimit = new Promise<never>((_resolve, reject) => {
    stopWaiting = startTimeLimit(() => reject(new ApiError()), limitMs);
  });
  try {
    return await Promise.race([answer, timeLimit]);
  } finally {
    stopWaiting();
  }
}

/** For what is good to have before going on, but not needed. Never fails. */
export async function waitBriefly(answer: Promise<unknown>): Promise<void> {
  await withinTimeLimit(answer, BRIEF_MS).catch(() => {});
}
