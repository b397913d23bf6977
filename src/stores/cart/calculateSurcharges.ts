/*
 * Asks the server, through a typed GraphQL query, which surcharges an order gets, and hands back
 * their list. A query that rejects isn't caught here, so the caller has to deal with it.
 */
import type { ApiClient } from "@/services/api/client";
import { graphql, type VariablesOf } from "@/services/api/graphql";

const CALCULATE_SURCHARGES = graphql(`
  query CalculateSurcharges($input: CalculateSurchargesInput!) {
    calculateSurcharges(input: $input) {
      surcharges {
        type
        name
        description
        amount
        surcharge
        isPercentage
      }
      message
      success
    }
  }
`);

/**
 * Derived from the query, so it changes along with the query's variable.
 */
export type CalculateSurchargesInput = VariablesOf<typeof CALCULATE_SURCHARGES>["input"];

/** What the server adds to an order, such as on a public holiday. */
export async function calculateSurcharges({
  client,
  input,
}: {
  client: ApiClient;
  input: CalculateSurchargesInput;
}) {
  const { data } = await client.query({ query: CALCULATE_SURCHARGES, variables: { input } });
  return data.calculateSurcharges.surcharges;
}
