import { onlyDigits } from "./onlyDigits";

/** Groups a card's digits in fours while they are typed: "41111" reads "4111 1". */
export function formatCardNumber(text: string): string {
  return (onlyDigits(text).match(/\d{1,4}/g) ?? []).join(" ");
}
