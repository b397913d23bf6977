import type { ApiClient } from "@/services/api/client";
import type { VariablesOf } from "@/services/api/graphql";
import { GET_PAYMENT_METHODS } from "./paymentQueries";

type Request = { client: ApiClient; platform: string } & Omit<
  VariablesOf<typeof GET_PAYMENT_METHODS>,
  "channel"
>;

/** The member's cards, and what the restaurant accepts. Never rejects. */
export async function getStoredPaymentMethods({ client, platform, ...purchase }: Request) {
  try {
    const variables = { channel: platform, ...purchase };
    const { data } = await client.query({ query: GET_PAYMENT_METHODS, variables });
    return { data: data.paymentMethods };
  } catch (error) {
    return { error };
  }
}
