/*
 * Strips a text to the digits 0 to 9. Digits of other scripts are converted first, since `\D`
 * would delete them.
 */
import { westernDigits } from "./westernDigits";

export function onlyDigits(text: string): string {
  return westernDigits(text).replace(/\D/g, "");
}
