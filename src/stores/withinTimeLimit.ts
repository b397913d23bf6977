import { ApiError } from "@/services/api/ApiError";
import { startTimeLimit } from "@/time/startTimeLimit";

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
