const MOST_CHARACTERS = 60;
const ELLIPSIS = "...";

/** Cuts a text of names to 60 characters, between two words if it can. */
export function shortenList(text: string): string {
  if (text.length <= MOST_CHARACTERS) return text;
  const end = MOST_CHARACTERS - ELLIPSIS.length;
  const start = text.slice(0, end);
  const lastBlank = text[end] === " " ? -1 : start.lastIndexOf(" ");
  return `${lastBlank < 0 ? start : start.slice(0, lastBlank)}${ELLIPSIS}`;
}
