import type { ApiClient } from "@/services/api/client";
import { graphql, type ResultOf, type VariablesOf } from "@/services/api/graphql";

const GET_RECOMMENDATIONS = graphql(`
  query GetRecommendations($input: RecommendationsInput!) {
    getRecommendations(input: $input) {
      mealType
      totalKilojoules
      products {
        product
        quantity
        choices {
          id
          type
          option
          quantity
        }
      }
    }
  }
`);

/** What the guest answered, and for which order. */
export type RecommendationsInput = VariablesOf<typeof GET_RECOMMENDATIONS>["input"];

/** How many eat. */
export type Group = RecommendationsInput["group"];

/** One product as the server would order it. */
export type Recommendation = NonNullable<
  NonNullable<ResultOf<typeof GET_RECOMMENDATIONS>["getRecommendations"]>["products"]
>[number];

/** Undefined when the server has nothing to recommend. */
export async function requestRecommendations({
  client,
  input,
}: {
  client: ApiClient;
  input: RecommendationsInput;
}): Promise<readonly Recommendation[] | undefined> {
  const { data } = await client.query({ query: GET_RECOMMENDATIONS, variables: { input } });
  const products = data.getRecommendations?.products?.filter(({ quantity }) => quantity > 0) ?? [];
  return products.length > 0 ? products : undefined;
}
