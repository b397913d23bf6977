/*
 * Looks up a gift card by its number and verification code.
 */
import type { Operations, RequestContext } from "../api";
import { findGiftCard } from "../world/giftCards";

export const giftCards = {
  Query: {
    getGiftCard(
      _source,
      details: { cardNumber: string; verificationCode: string },
      { world }: RequestContext,
    ) {
      const card = findGiftCard(world.giftCards, details);
      // Balances are kept in cents: 2550 is sent as 25.5. Without a card the answer is empty, not
      // an error.
      return (
        card && { cardNumber: card.cardNumber, balance: card.balance / 100, expiryDate: card.expiryDate }
      );
    },
  },
} satisfies Operations;
