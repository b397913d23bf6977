/*
 * Covers numeric order (10 is above 9) and missing or non-numeric pieces, which count as 0.
 */
import { compareVersions } from "./compareVersions";

test.each([
  { a: "22.9.1", b: "23.0.0", result: -1 },
  { a: "1.10", b: "1.9.5", result: 1 },
  { a: "23", b: "23.0.0", result: 0 },
  { a: "23.x", b: "23.0", result: 0 },
])("$a compared with $b gives $result", ({ a, b, result }) => {
  expect(compareVersions(a, b)).toBe(result);
});
