/*
 * Pins what formatCurrency shows while an amount is typed and what it settles on at the end, first
 * for whole strings, then key by key.
 */
import { formatCurrency } from "./formatCurrency";

test.each([
  { typed: "12", shown: "$12", final: "$12.00" },
  { typed: "$12.5", shown: "$12.5", final: "$12.50" },
  { typed: "12.349", shown: "$12.34", final: "$12.34" },
  { typed: ".", shown: "$0.", final: "$0.00" },
  { typed: ".5", shown: "$0.5", final: "$0.50" },
  { typed: "1.2.3", shown: "$1.23", final: "$1.23" },
  { typed: "12,50", shown: "$12,50", final: "$12.50" },
  { typed: "1,", shown: "$1,", final: "$1.00" },
  { typed: "1,250", shown: "$1250", final: "$1250.00" },
  { typed: "1,250.5", shown: "$1250.5", final: "$1250.50" },
  { typed: "$abc", shown: "", final: "" },
])("$typed reads $shown, and $final once the field is left", ({ typed, shown, final }) => {
  expect(formatCurrency(typed)).toBe(shown);
  expect(formatCurrency(typed, true)).toBe(final);
});

test.each([
  { keys: "1,250.00", total: "$1250.00" },
  { keys: "1,250", total: "$1250.00" },
  { keys: "12,50", total: "$12.50" },
])("$keys comes to $total when it is typed key by key", ({ keys, total }) => {
  // Each key joins text that is already formatted. "1,250" passes through "$1,", "$1,2" and
  // "$1,25"; with the last 0 the comma groups three digits and goes, leaving "$1250".
  const typed = [...keys].reduce((text, key) => formatCurrency(text + key), "");
  expect(formatCurrency(typed, true)).toBe(total);
});
