/*
 * Checks the limit of 60 characters, and that a cut text, dots included, never exceeds it in these
 * cases.
 */
import { shortenList } from "./shortenList";

/**
 * Thirteen of these words make 64 characters. The cut at 57 falls inside the twelfth, so eleven
 * remain.
 */
const words = (count: number) => Array(count).fill("four").join(" ");

test.each([
  { case: "60 characters stay", text: "x".repeat(60), short: "x".repeat(60) },
  { case: "a cut goes back to a blank", text: words(13), short: `${words(11)}...` },
  { case: "a cut before a blank stays", text: `${"x".repeat(57)} yyyy`, short: `${"x".repeat(57)}...` },
  { case: "one long word is cut", text: "x".repeat(61), short: `${"x".repeat(57)}...` },
])("$case", ({ text, short }) => {
  expect(shortenList(text)).toBe(short);
});
