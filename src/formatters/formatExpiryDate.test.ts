/*
 * Checks dates typed in part, in full or with a long year: a month of one digit gains its zero,
 * and digits beyond four are kept.
 */
import { formatExpiryDate } from "./formatExpiryDate";

test.each([
  ["1225", "12/25"],
  ["12/2", "12/2"],
  ["123", "12/3"],
  ["12/255", "12/25/5"],
  ["MM", ""],
  ["3/30", "03/30"],
  ["03/2030", "03/30"],
])("%j becomes %j", (typed, shown) => {
  expect(formatExpiryDate(typed)).toBe(shown);
});
