import { ApiError } from "@/services/api/ApiError";
import { inTime } from "@/time/inTime";

/** As long as the start waits. */
const BRIEF_MS = 8_000;

/** Fails as a broken connection does when no answer comes in time. What comes later is ignored. */
export function withinTimeLimit<Answer>(answer: Promise<Answer>, limitMs: number): Promise<Answer> {
  return inTime(answer, limitMs, new ApiError());
}

/** For what is good to have before going on, but not needed. Never fails. */
export async function waitBriefly(answer: Promise<unknown>): Promise<void> {
  await withinTimeLimit(answer, BRIEF_MS).catch(() => {});
}
