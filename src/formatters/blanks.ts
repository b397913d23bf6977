/** They come along with a text from an address book or a web page, and nobody sees them. */
const MARKS = "\\u00AD\\u061C\\u200B-\\u200F\\u202A-\\u202E\\u2060-\\u2069";
const OUTER_MARKS = new RegExp(`^[${MARKS}]+|[${MARKS}]+$`, "g");
const BLANKS = new RegExp(`[\\s${MARKS}]`, "g");
const OUTER_BLANKS = new RegExp(`^[\\s${MARKS}]+|[\\s${MARKS}]+$`, "g");

export function withoutBlanks(text: string): string {
  return text.replace(BLANKS, "");
}

/** `trim`, also of marks that nobody sees. */
export function trimBlanks(text: string): string {
  return text.replace(OUTER_BLANKS, "");
}

/** Leaves blanks, which somebody has typed. */
export function trimMarks(text: string): string {
  return text.replace(OUTER_MARKS, "");
}
