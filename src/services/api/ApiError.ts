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

/** The text to show for a failed request: the API's first error, else the failure's own message. */
export function getErrorMessage(error: unknown): string {
  return getFirstFailure(error)?.message ?? (error instanceof Error ? error.message : String(error));
}
