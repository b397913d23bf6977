/*
 * Looks up a gift card's balance, number and expiry date through the client that the caller passes
 * in. Errors aren't caught here, so a query that rejects makes this function reject too.
 */
import type { ApiClient } from "@/services/api/client";
import { graphql } from "@/services/api/graphql";

const GET_GIFT_CARD = graphql(`
  query getGiftCard($cardNumber: String!, $verificationCode: String!) {
    getGiftCard(cardNumber: $cardNumber, verificationCode: $verificationCode) {
      balance
      cardNumber
      expiryDate
    }
  }
`);

/** Null when number and code match no card. */
export async function getGiftCard(
  cardNumber: string,
  verificationCode: string,
  { apiClient }: { apiClient: ApiClient },
) {
  const { data } = await apiClient.query({
    query: GET_GIFT_CARD,
    variables: { cardNumber, verificationCode },
  });
  return data.getGiftCard;
}
