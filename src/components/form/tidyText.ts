import { formatExpiryDate } from "@/formatters";

const PASSWORDS = new Set(["password", "newPassword", "confirmPassword"]);

/** Fields whose texts have no blanks. */
const UNSPACED = new Set([
  "email",
  "guestEmail",
  "postcode",
  "code",
  "memberNumber",
  "verifyPin",
  "cardNumber",
  "verificationCode",
  "creditCardSecurityCode",
  "receiptNumber",
]);

const MOBILE_NUMBERS = new Set(["mobile", "guestMobile"]);

/** Blanks, and the unseen marks that come along with a number from an address book. */
const BLANKS = /[\s\u200B-\u200F\u202A-\u202E\u2060-\u2069]/g;

/**
 * Takes out what a paste or a keyboard's suggestion brings along and nobody sees, by the name that the schemas give the
 * field: a code's blanks at once, those around any other text when it is left. A password is taken as it is.
 */
export function tidyText(name: string, text: string, isLeaving: boolean): string {
  if (PASSWORDS.has(name)) return text;
  if (UNSPACED.has(name)) return text.replace(BLANKS, "");
  if (MOBILE_NUMBERS.has(name)) return text.replace(BLANKS, "").replace(/[().-]/g, "");
  if (!isLeaving) return text;
  return name === "creditCardExpiryDate" ? formatExpiryDate(text) : text.trim();
}
