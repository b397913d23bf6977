import { refuse } from "./refuse";

/** Refuses a call whose reCAPTCHA token is not of the kind that a development build makes. */
export function checkRecaptcha(token: string | null | undefined): void {
  if (!/^dev-recaptcha:\w+:.+/.test(token ?? "")) {
    throw refuse("We couldn't verify that you are human. Please try again.", "FORBIDDEN");
  }
}
