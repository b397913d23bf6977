/*
 * Checks that an ordinal ending stays small after its number, but that "21STREET" is split, as its
 * "ST" begins a word.
 */
import { titleCase } from "./titleCase";

test.each([
  ["21ST STREET", "21st Street"],
  ["21st street", "21st Street"],
  ["21STREET", "21 Street"],
])("%s reads %s", (text, expected) => {
  expect(titleCase(text)).toBe(expected);
});
