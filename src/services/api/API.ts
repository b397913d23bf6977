import type { DocumentNode } from "graphql";
import { print } from "graphql/language/printer";
import { ApiError, type GraphQLFailure } from "./ApiError";

type Transport = {
  graphql_endpoint: string;
  /** Asked at each request. A header without a value isn't sent. */
  graphql_headers?: () => HeaderValues | Promise<HeaderValues>;
};

type HeaderValues = Record<string, string | null | undefined>;

type Answer<Data> = { data: Data; errors?: GraphQLFailure[] };

/** The connection failed before the whole answer had come. */
export class ConnectionError extends Error {
  override name = "ConnectionError";
}

let transport: Transport = { graphql_endpoint: "" };

/** The wire to the ordering API. Stores and services take a client from `getApiClient` instead. */
export const API = {
  configure(next: Transport): void {
    transport = next;
  },

  /** Sends one request to the endpoint that was configured when it was called. */
  async graphql<Data>(request: { query: DocumentNode | string; variables?: unknown }): Promise<Answer<Data>> {
    // Taken before the first wait, in which another request may configure its own.
    const { graphql_endpoint, graphql_headers } = transport;
    const headers = { "Content-Type": "application/json", ...withoutEmpty(await graphql_headers?.()) };
    const query = typeof request.query === "string" ? request.query : print(request.query);
    const body = JSON.stringify({ query, variables: request.variables });

    const { isSuccess, status, text } = await post(graphql_endpoint, headers, body);
    const answer: Partial<Answer<Data>> = isSuccess ? JSON.parse(text) : parseOrNothing(text);
    if (answer.errors?.length) throw new ApiError(answer);
    if (!isSuccess && answer.data === undefined) {
      throw new ApiError({ errors: [{ message: `Request failed with status code ${status}` }] });
    }
    return answer as Answer<Data>;
  },
};

async function post(endpoint: string, headers: Record<string, string>, body: string) {
  try {
    const response = await fetch(endpoint, { method: "POST", headers, body });
    return { isSuccess: response.ok, status: response.status, text: await response.text() };
  } catch (error) {
    throw new ConnectionError(error instanceof Error ? error.message : String(error), { cause: error });
  }
}

function withoutEmpty(headers: HeaderValues = {}): Record<string, string> {
  return Object.fromEntries(
    Object.entries(headers).filter((header): header is [string, string] => header[1] != null),
  );
}

/** An error page of a gateway isn't JSON, and may be anything if it is. */
function parseOrNothing(text: string) {
  try {
    return Object(JSON.parse(text));
  } catch {
    return {};
  }
}
