/*
 * Checks line breaking at its edges: "Four chips" fills a limit of 10 exactly, "Large chips" would
 * need 11 and breaks, and an empty text gives null.
 */
import { splitTextIntoLines } from "./splitTextIntoLines";

test.each([
  { text: "Add or remove items to your meal", limit: 16, lines: ["Add or remove", "items to your", "meal"] },
  { text: "Four chips up", limit: 10, lines: ["Four chips", "up"] },
  { text: "Large chips", limit: 10, lines: ["Large", "chips"] },
  { text: "Flame-grilled it is", limit: 5, lines: ["Flame-grilled", "it is"] },
  { text: "", limit: 5, lines: null },
])("'$text' within $limit characters is $lines", ({ text, limit, lines }) => {
  expect(splitTextIntoLines(text, limit)).toEqual(lines);
});
