import type { Refusal } from "./Refusal";

const MOST_FAILURES = 5;
const LOCK_MS = 15 * 60_000;

/** Stops guessing: after five failures in a row even the right answer is refused for a quarter of an hour. */
export class TryLimit {
  private readonly failures = new Map<string, { count: number; forgottenAt: number }>();

  constructor(private readonly now: () => number) {}

  /** `check` fails by throwing. `secret` names what is being guessed. */
  attempt(secret: string, tooMany: Refusal, check: () => void): void {
    const earlier = this.failures.get(secret);
    const count = earlier && earlier.forgottenAt > this.now() ? earlier.count : 0;
    if (count >= MOST_FAILURES) throw tooMany;
    this.failures.set(secret, { count: count + 1, forgottenAt: this.now() + LOCK_MS });
    check();
    this.forget(secret);
  }

  forget(secret: string): void {
    this.failures.delete(secret);
  }
}
