/*
 * Checks for each market that getBastingsForMarket puts the plain basting last and gives it that
 * market's own name in both tables.
 */
import { BASTINGS, getBastingsForMarket } from "./bastings";
import { MARKET } from "./market";

test.each(Object.values(MARKET))("the bastings of %s end with its own name for the plain one", (market) => {
  const plainName = BASTINGS.plain.name[market];
  const bastings = getBastingsForMarket(market);

  // Object.entries keeps text keys in the order they were added, so `at(-1)` is the entry written
  // after the spread.
  expect(Object.entries(bastings.BASTING_TYPES_BY_NAME).at(-1)).toEqual([plainName, "plain"]);
  expect(bastings.BASTINGS.plain.name).toBe(plainName);
});
