/** Blanks, and the unseen marks that come along with a text from an address book or a web page. */
const BLANKS = /[\s\u200B-\u200F\u202A-\u202E\u2060-\u2069]/g;
const OUTER_BLANKS = new RegExp(`^${BLANKS.source}+|${BLANKS.source}+$`, "g");

export function withoutBlanks(text: string): string {
  return text.replace(BLANKS, "");
}

/** `trim`, also of marks that nobody sees. */
export function trimBlanks(text: string): string {
  return text.replace(OUTER_BLANKS, "");
}
