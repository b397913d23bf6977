/** Breaks a text between words into lines of at most `limit` characters. A longer word stands alone. */
export function splitTextIntoLines(text: string | null | undefined, limit: number): string[] | null {
  if (!text) return null;
  const lines: string[] = [];
  for (const word of text.split(" ")) {
    const line = lines.at(-1);
    if (line !== undefined && line.length + word.length < limit) lines[lines.length - 1] = `${line} ${word}`;
    else lines.push(word);
  }
  return lines;
}
