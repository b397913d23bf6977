import { CONNECTION_ERRORS } from "@/constants";

/** As a rule a Wi-Fi that wants its user to sign in first. */
export const SOMEBODY_ELSE_ANSWERED =
  "We couldn’t reach Ardel’s. Please check your connection and try again.";

/** One of the errors in an answer of the ordering API. Its message is written for the user. */
export type GraphQLFailure = {
  message: string;
  /** `errors`: what exactly is wrong, where it is more than one thing. */
  extensions?: { code?: string; errors?: GraphQLFailure[]; [detail: string]: unknown };
};

type ApiErrorDetails = { errors?: GraphQLFailure[]; data?: unknown; message?: string; cause?: unknown };

/** A request that failed. */
export class ApiError extends Error {
  override name = "ApiError";
  /** Those of the answer, or one that tells why there was none. */
  readonly errors: GraphQLFailure[] | undefined;
  readonly data: unknown;

  /** `message` is "Network Error" when no answer came, else empty: the text to show stands in `errors`. */
  constructor({ errors, data, message = "", cause }: ApiErrorDetails) {
    super(message, { cause });
    this.errors = errors;
    this.data = data;
  }
}

/** The API's first error, by which a failed request is judged. */
export function getFirstFailure(error: unknown): GraphQLFailure | undefined {
  return error instanceof ApiError ? error.errors?.[0] : undefined;
}

/** The API's first error as the user may read it: a status code tells them nothing. */
export function getFailureText(error: unknown): string | undefined {
  const message = getFirstFailure(error)?.message;
  return message?.startsWith("Request failed with status code") ? SOMEBODY_ELSE_ANSWERED : message;
}

/** The text to show for a failed request: the API's first error, else the failure's own message. */
export function getErrorMessage(error: unknown): string {
  return getFailureText(error) ?? (error instanceof Error ? error.message : String(error));
}

/** Not the API speaks here, but the connection or a gateway: nobody knows what became of the request. */
export function isConnectionFailure({ message }: GraphQLFailure): boolean {
  const known: string[] = [...Object.values(CONNECTION_ERRORS), SOMEBODY_ELSE_ANSWERED];
  return known.includes(message) || /^Request failed with status code 5\d\d$/.test(message);
}
