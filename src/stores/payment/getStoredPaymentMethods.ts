/*
 * Asks for payment methods with the caller's client and turns a failure into a value, so callers
 * look for `error` in the result instead of catching.
 */
import type { ApiClient } from "@/services/api/client";
import type { VariablesOf } from "@/services/api/graphql";
import { answerOrError } from "../answerOrError";
import { GET_PAYMENT_METHODS } from "./paymentQueries";

type Request = { client: ApiClient; platform: string } & Omit<
  VariablesOf<typeof GET_PAYMENT_METHODS>,
  "channel"
>;

/** The member's cards, and what the restaurant accepts. Never rejects. */
export function getStoredPaymentMethods({ client, platform, ...purchase }: Request) {
  // Only `platform` is renamed; the other fields must already be named like the query's variables.
  const variables = { channel: platform, ...purchase };
  return answerOrError(
    client.query({ query: GET_PAYMENT_METHODS, variables }).then(({ data }) => data.paymentMethods),
  );
}
