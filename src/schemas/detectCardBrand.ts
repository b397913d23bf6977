import { number } from "card-validator";
import { PAYMENT_METHODS } from "@/constants/payments";

const CODES_BY_BRAND = new Map<string, string>([
  ["visa", PAYMENT_METHODS.VISA],
  ["mastercard", PAYMENT_METHODS.MC],
  ["american-express", PAYMENT_METHODS.AMEX],
]);

/** The brand that a card's number, or its beginning, tells. One that no restaurant takes has no `code`. */
export function detectCardBrand(cardNumber: string | undefined) {
  const { card } = number(cardNumber);
  return card && { code: CODES_BY_BRAND.get(card.type), name: card.niceType, securityCode: card.code };
}
