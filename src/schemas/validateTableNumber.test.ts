/*
 * Checks which table numbers pass, blank included, and which don't, zero included.
 */
import { validateTableNumber } from "./validateTableNumber";

test.each(["", "12", " 7 ", "05"])("takes %j", (text) => {
  expect(validateTableNumber(text)).toBe(true);
});

test.each(["0", "100", "007", "1a"])("refuses %j", (text) => {
  expect(validateTableNumber(text)).toBe(false);
});
