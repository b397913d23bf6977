import { trimBlanks } from "./blanks";

/**
 * Cuts a field's new text to its longest length. Blanks around it go first, and then what was just typed or pasted: the
 * text that stood there `before` stays. An input's own `maxLength` would count a pasted blank and drop the last digit.
 */
export function fitLength(text: string, before: string, maxLength: number | null | undefined): string {
  if (maxLength == null || text.length <= maxLength) return text;
  const bare = trimBlanks(text);
  const excess = bare.length - maxLength;
  if (excess <= 0) return bare;
  let kept = 0;
  while (kept < before.length && before.at(-1 - kept) === bare.at(-1 - kept)) kept++;
  const end = Math.max(excess, bare.length - kept);
  // An emoji takes two places: half of one is no text.
  return bare.slice(0, end - excess).replace(/[\uD800-\uDBFF]$/, "") + bare.slice(end);
}
