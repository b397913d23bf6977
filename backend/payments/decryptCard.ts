/*
 * Decrypts the four card fields separately and gives a card only when all of them could be read.
 */
import type { Schema } from "../world/schemaTypes";
import { decrypt } from "./decrypt";

export type Card = {
  number: string;
  expiryMonth: string;
  expiryYear: string;
  securityCode: string;
};

/** Undefined when a field is missing or was not encrypted for this server. */
export function decryptCard(fields: Schema<"CardPaymentInput">): Card | undefined {
  const number = decrypt(fields.encryptedCardNumber ?? "");
  const expiryMonth = decrypt(fields.encryptedExpiryMonth ?? "");
  const expiryYear = decrypt(fields.encryptedExpiryYear ?? "");
  const securityCode = decrypt(fields.encryptedSecurityCode ?? "");
  // A field that decrypts to an empty text counts as unreadable too, so a card never has an empty
  // field.
  if (!number || !expiryMonth || !expiryYear || !securityCode) return undefined;
  return { number, expiryMonth, expiryYear, securityCode };
}
