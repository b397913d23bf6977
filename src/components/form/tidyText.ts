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
const OUTER_BLANKS = new RegExp(`^${BLANKS.source}+|${BLANKS.source}+$`, "g");

/** Many write "+61 (0)412 345 678", but nobody dials that zero after the country's code. */
const DOMESTIC_ZERO = /^(\+6[14])0/;

/**
 * Takes out what a paste or a keyboard's suggestion brings along and nobody sees, by the name that the schemas give the
 * field: a code's blanks at once, those around any other text when it is left. A password is taken as it is.
 */
export function tidyText(name: string, text: string, isLeaving: boolean): string {
  if (PASSWORDS.has(name)) return text;
  if (UNSPACED.has(name)) return text.replace(BLANKS, "");
  if (MOBILE_NUMBERS.has(name)) return tidyMobile(text);
  if (!isLeaving) return text;
  return name === "creditCardExpiryDate" ? formatExpiryDate(text) : text.replace(OUTER_BLANKS, "");
}

function tidyMobile(text: string): string {
  const number = text.replace(BLANKS, "").replace(/[().-]/g, "");
  return number.replace(DOMESTIC_ZERO, "$1");
}
