import { formatExpiryDate, trimBlanks, westernDigits, withoutBlanks } from "@/formatters";
import { completeMobile } from "@/schemas/completeMobile";
import type { TextKind } from "@/schemas/rules";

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
  return isLeaving ? completeMobile(number) : number;
}
