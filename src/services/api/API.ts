import { fetchUnlessSilent } from "@/platform/fetchUnlessSilent";
import { neverLeft } from "@/platform/neverLeft";
import { ApiError, type GraphQLFailure } from "./ApiError";

type Transport = {
  graphql_endpoint: string;
  /** Asked at each request. A header without a value isn't sent. */
  graphql_headers?: () => HeaderValues | Promise<HeaderValues>;
};

type HeaderValues = Record<string, string | null | undefined>;

type GraphQLRequest = { query: string; variables?: unknown; signal?: AbortSignal };

type Answer<Data> = { data: Data; errors?: GraphQLFailure[] };

/** After this time without a word, the answer isn't expected any more. */
const SILENCE_LIMIT_MS = 60_000;

let transport: Transport = { graphql_endpoint: "" };

/** The wire to the ordering API. Stores and services take a client from `getApiClient` instead. */
export const API = {
  configure(next: Transport): void {
    transport = next;
  },

  /** Sends one request to the endpoint that was configured when it was called. Fails with an `ApiError`. */
  async graphql<Data>({ query, variables, signal }: GraphQLRequest): Promise<Answer<Data>> {
    // Taken before the first wait, in which another request may configure its own.
    const { graphql_endpoint, graphql_headers } = transport;
    const headers = { "Content-Type": "application/json", ...withoutEmpty(await graphql_headers?.()) };
    const body = JSON.stringify({ query, variables });

    const { status, text } = await post(graphql_endpoint, { headers, body, signal });
    const answer: Partial<Answer<Data>> = parseOrNothing(text);
    if (!answer.data || (answer.errors?.length && !hasAllFields(answer.data))) {
      throw new ApiError({ errors: readFailures(answer.errors), status });
    }
    return answer as Answer<Data>;
  },
};

/**
 * All that the document asks for has come, though the errors beside it may tell of a missing detail, such as an order's
 * tracking page.
 */
function hasAllFields(data: object): boolean {
  const fields = Object.values(data);
  return fields.length > 0 && !fields.includes(null);
}

async function post(endpoint: string, request: RequestInit) {
  try {
    const options = { ...request, method: "POST", silenceLimitMs: SILENCE_LIMIT_MS };
    const { response, text } = await fetchUnlessSilent(endpoint, options);
    return { status: response.status, text };
  } catch (error) {
    throw new ApiError({ cause: error, wasSent: !neverLeft(error) });
  }
}

/** A gateway may have `errors` of its own, in any form. */
function readFailures(errors: unknown): GraphQLFailure[] {
  return Array.isArray(errors) ? errors.filter((error) => typeof error?.message === "string") : [];
}

function withoutEmpty(headers: HeaderValues = {}): Record<string, string> {
  return Object.fromEntries(
    Object.entries(headers).filter((header): header is [string, string] => header[1] != null),
  );
}

/** What a gateway or a Wi-Fi answers isn't JSON, and may be anything if it is. */
function parseOrNothing(text: string) {
  try {
    return Object(JSON.parse(text));
  } catch {
    return {};
  }
}
