const ACCENTS = /[\u0300-\u036f]/g;
const APOSTROPHES = /['’]/g;

/** A number with its ordinal ending, a number, an abbreviation, or a word. */
const WORDS = /\d+(?:st|nd|rd|th)(?![a-z])|\d+(?:ST|ND|RD|TH)(?![A-Za-z])|\d+|[A-Z]+(?![a-z])|[A-Z]?[a-z]+/g;

/** "wheelchairAccess" becomes "Wheelchair Access", "O'connell st." becomes "Oconnell St". */
export function titleCase(text: string): string {
  const words = text.normalize("NFD").replace(ACCENTS, "").replace(APOSTROPHES, "").match(WORDS) ?? [];
  return words.map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase()).join(" ");
}

/** The same words in small letters: "pastOrders" reads "past orders". */
export function lowerCase(text: string): string {
  return titleCase(text).toLowerCase();
}
