/**
 * The zeros of the digits that keyboards type in place of ours: Arabic, Persian, those of India's scripts, Thai, Lao,
 * Burmese and Khmer, and the wide ones of Chinese and Japanese. The other nine follow each of them.
 */
const ZEROS = "٠۰०০੦૦୦௦౦೦൦๐໐၀០０";
const OTHER_DIGIT = new RegExp(`[${[...ZEROS].map((zero) => `${zero}-${addTo(zero, 9)}`).join("")}]`, "g");

const OTHER_POINT = /[٫．]/g;
/** A comma elsewhere belongs to the words around it. */
const OTHER_COMMA_IN_NUMBER = /(?<=\d)[٬،，]/g;

/** Writes numbers as we do, whatever keyboard they come from: "٤١٢٫٥" gives "412.5". */
export function westernDigits(text: string): string {
  return text
    .replace(OTHER_DIGIT, toWesternDigit)
    .replace(OTHER_POINT, ".")
    .replace(OTHER_COMMA_IN_NUMBER, ",");
}

function toWesternDigit(digit: string): string {
  const code = digit.charCodeAt(0);
  const zero = [...ZEROS].find((start) => start.charCodeAt(0) <= code && code <= start.charCodeAt(0) + 9);
  return String(code - (zero ?? "0").charCodeAt(0));
}

function addTo(character: string, steps: number): string {
  return String.fromCharCode(character.charCodeAt(0) + steps);
}
