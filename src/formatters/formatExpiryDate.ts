import { onlyDigits } from "./onlyDigits";

/** Puts the slash into a card's expiry date: "1225" and "12/2025" read "12/25". */
export function formatExpiryDate(text = ""): string {
  return groupExpiryDate(readExpiryDate(text));
}

/** Digits in twos, with a slash between them. */
export function groupExpiryDate(digits: string): string {
  return (digits.match(/\d{1,2}/g) ?? []).join("/");
}

/** The digits of month and year, two each: those of "3/30" and "03/2030" are "0330". */
export function readExpiryDate(text: string): string {
  const hasShortMonth = /^\D*([2-9]|1\D)/.test(text);
  const digits = (hasShortMonth ? "0" : "") + onlyDigits(text);
  // No card of 2020 is valid any more: a third digit tells that "20" began the whole year.
  return digits.replace(/^(\d\d)20(?=\d)/, "$1");
}
