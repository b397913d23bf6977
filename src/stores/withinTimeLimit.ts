import { ApiError } from "@/services/api/ApiError";

/** Fails as a broken connection does when no answer comes in time. What comes later is ignored. */
export async function withinTimeLimit<Answer>(answer: Promise<Answer>, limitMs: number): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeLimit = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new ApiError()), limitMs);
  });
  try {
    return await Promise.race([answer, timeLimit]);
  } finally {
    clearTimeout(timer);
  }
}
