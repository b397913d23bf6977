import { formatExpiryDate, trimBlanks, westernDigits, withoutBlanks } from "@/formatters";
import type { TextKind } from "@/schemas/rules";

/** Accepted countries in which numbers begin with a zero that nobody dials from abroad. Italy's belongs to the number. */
const DOMESTIC_ZERO = /^(\+(?:27|33|353|44|49|61|64|81|86|91))0/;

/** What stands in place of a plus: in Australia one dials 0011, elsewhere 00, and a Japanese keyboard has a wide one. */
const OTHER_PLUS = /^(＋|(0011|00)(?=[1-9]))/;

/** The country's code of an Australian or a New Zealand mobile number, without its plus. */
const LACKS_PLUS = /^(?=610?4|640?2)/;

/**
 * Takes out what a paste or a keyboard brings along and nobody sees: a code's blanks at once, those around any other
 * text when it is left. A password is taken as it is.
 */
export function tidyText(kind: TextKind | undefined, text: string, isLeaving: boolean): string {
  if (kind === "password") return text;
  const written = westernDigits(text);
  if (kind === "unspaced") return withoutBlanks(written);
  if (kind === "mobile") return tidyMobile(written, isLeaving);
  if (!isLeaving) return written;
  return kind === "expiryDate" ? formatExpiryDate(written) : trimBlanks(written);
}

/** Many write "+61 (0)412 345 678". What a number begins with is settled once it is whole. */
function tidyMobile(text: string, isLeaving: boolean): string {
  const number = withoutBlanks(text).replace(/[()./\p{Dash}]/gu, "");
  if (!isLeaving) return number;
  return number.replace(OTHER_PLUS, "+").replace(LACKS_PLUS, "+").replace(DOMESTIC_ZERO, "$1");
}
