/** What the user reads when no word of the API came: it may be the connection, a gateway, or a Wi-Fi's sign-in page. */
const NO_ANSWER = "We couldn’t reach Ardel’s. Please check your connection and try again.";

/** So the API passes on that a service behind it didn't answer. */
const PASSED_ON_SILENCE = /^(Network Error|timeout of \d+ms exceeded|Request failed with status code \d+)$/;

/** One of the errors in an answer of the ordering API. Its message is written for the user. */
export type GraphQLFailure = {
  message: string;
  /** `errors`: what exactly is wrong, where it is more than one thing. */
  extensions?: { code?: string; errors?: GraphQLFailure[]; [detail: string]: unknown };
};

type ApiErrorDetails = {
  errors?: GraphQLFailure[];
  /** The answer's HTTP status, if one came. */
  status?: number;
  cause?: unknown;
  /** False where the app held the request back, or the phone found no way to the server. */
  wasSent?: boolean;
};

/** A request that failed. Its message is written for the user. */
export class ApiError extends Error {
  override name = "ApiError";
  /** Those of the answer. */
  readonly errors: readonly GraphQLFailure[];
  readonly status: number | undefined;
  /** The API has said nothing of the request. */
  readonly isUnanswered: boolean;
  /** It may have done all the same what it was asked to. */
  readonly mayBeDone: boolean;

  constructor({ errors = [], status, cause, wasSent = true }: ApiErrorDetails = {}) {
    // A gateway has errors of its own in the same form, and a server that breaks down can't tell how far it had come.
    const isBroken = status !== undefined && status >= 500;
    const refusal = isBroken ? undefined : errors.find((error) => !passesOnSilence(error));
    super(refusal ? refusal.message : NO_ANSWER, { cause });
    this.errors = errors;
    this.status = status;
    this.isUnanswered = !refusal;
    this.mayBeDone = !refusal && wasSent;
  }
}

export function passesOnSilence({ message }: GraphQLFailure): boolean {
  return PASSED_ON_SILENCE.test(message);
}

export function isUnanswered(error: unknown): boolean {
  return error instanceof ApiError && error.isUnanswered;
}

/** Nobody knows whether the API has done what it was asked to. */
export function mayBeDone(error: unknown): boolean {
  return error instanceof ApiError && error.mayBeDone;
}

/** The API's first error, by which a failed request is judged. */
export function getFirstFailure(error: unknown): GraphQLFailure | undefined {
  return error instanceof ApiError ? error.errors[0] : undefined;
}

/** The text to show for a failed request. Undefined where something else went wrong. */
export function getFailureText(error: unknown): string | undefined {
  return error instanceof ApiError ? error.message : undefined;
}

/** The text to show for a failure that is written for the user, whatever it is. */
export function getErrorMessage(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
