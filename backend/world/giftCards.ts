/**
 * Makes the demo gift cards, dated around a given `now`, and looks one up by number and code.
 */
export type GiftCard = {
  cardNumber: string;
  verificationCode: string;
  /** Cents. */
  balance: number;
  /** Date-time; none for a card that never expires. */
  expiryDate?: string;
};

export function createGiftCards(now: Date): GiftCard[] {
  const nextYear = new Date(now.getTime() + 365 * 24 * 60 * 60_000).toISOString();
  const lastYear = new Date(now.getTime() - 365 * 24 * 60 * 60_000).toISOString();
  return [
    { cardNumber: "ARD1000001", verificationCode: "1111", balance: 50_00, expiryDate: nextYear },
    { cardNumber: "ARD1000002", verificationCode: "2222", balance: 10_00 },
    { cardNumber: "ARD1000003", verificationCode: "3333", balance: 0, expiryDate: nextYear },
    { cardNumber: "ARD1000004", verificationCode: "4444", balance: 25_00, expiryDate: lastYear },
  ];
}

export function findGiftCard(
  cards: GiftCard[],
  details: { cardNumber: string; verificationCode: string },
): GiftCard | undefined {
  // The upper-casing lets "ard1000001" find "ARD1000001", so stored numbers have to be in
  // capitals. The code has to match exactly. An expired or empty card is returned like the others,
  // so the caller must look at `expiryDate` and `balance`.
  return cards.find(
    (card) =>
      card.cardNumber === details.cardNumber.toUpperCase() &&
      card.verificationCode === details.verificationCode,
  );
}
