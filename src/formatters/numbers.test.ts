/*
 * Checks how prices, energy, points and ordinals read, mostly at values where binary fractions,
 * signs or missing input could spoil the result.
 */
import {
  addThousandsSeparators,
  dollarsFromCentsFormatter,
  formatPointsDisplay,
  kilojoulesFormatter,
  pointsFormatter,
  priceFormatter,
  toOrdinal,
  truncateToTwoDp,
} from "./numbers";

// The two functions differ at 100.5 cents: 1.005 is stored slightly too small, so `toFixed` gives
// "1.00", while rounding the written digits gives 1.01.
test.each([
  { cents: 0, text: "$0.00", dollars: 0 },
  { cents: 5, text: "$0.05", dollars: 0.05 },
  { cents: 123456, text: "$1234.56", dollars: 1234.56 },
  { cents: -250, text: "$-2.50", dollars: -2.5 },
  { cents: 100.5, text: "$1.00", dollars: 1.01 },
])("$cents cents read $text and count as $dollars dollars", ({ cents, text, dollars }) => {
  expect(priceFormatter(cents)).toBe(text);
  expect(dollarsFromCentsFormatter(cents)).toBe(dollars);
});

// Only real numbers count: a text of digits gives undefined, but 0 is still shown.
test.each([
  { value: 2345, text: "2,345kJ" },
  { value: 0, text: "0kJ" },
  { value: "2345", text: undefined },
  { value: null, text: undefined },
])("$value kilojoules read $text", ({ value, text }) => {
  expect(kilojoulesFormatter(value)).toBe(text);
});

// Text is grouped as it stands, so "2051.1000" keeps its last zeros, and no comma may follow a
// minus sign.
test.each([
  { value: 123, text: "123" },
  { value: -123456, text: "-123,456" },
  { value: "2051.1000", text: "2,051.1000" },
  { value: null, text: null },
  { value: undefined, text: undefined },
])("$value with separators is $text", ({ value, text }) => {
  expect(addThousandsSeparators(value)).toBe(text);
});

// Points are cut and not rounded, so 12.349 shows 12.34. Yet 0.29 must not drop to 0.28, though
// 0.29 * 100 falls just short of 29.
test.each([
  { points: 12.349, cut: 12.34, text: "12.34" },
  { points: 0.29, cut: 0.29, text: "0.29" },
  { points: 2051.1, cut: 2051.1, text: "2,051.10" },
  { points: 0.0000001, cut: 0, text: "0.00" },
])("$points points show as $text", ({ points, cut, text }) => {
  expect(truncateToTwoDp(points)).toBe(cut);
  expect(formatPointsDisplay(points)).toBe(text);
});

// The long form rounds to one decimal, the short one cuts to two. The singular goes by the rounded
// value, so 1.04 reads "+1 point", but the sign by the exact one, so 0.04 keeps its plus.
test.each([
  { points: -23, text: "-23 points", short: "-23 pts" },
  { points: 0, text: "0 points", short: "0 pts" },
  { points: 1.04, text: "+1 point", short: "+1.04 pts" },
  { points: 0.04, text: "+0 points", short: "+0.04 pts" },
  { points: 12.256, text: "+12.3 points", short: "+12.25 pts" },
])("a movement of $points points reads $text, or $short", ({ points, text, short }) => {
  expect(String(pointsFormatter(points))).toBe(text);
  expect(String(pointsFormatter(points, { abbreviated: true }))).toBe(short);
});

// Fractions and signs are dropped, and 11 and 112 take "th" in spite of their last digit.
test.each([
  [0, "0th"],
  [1, "1st"],
  [2.7, "2nd"],
  [-3, "3rd"],
  [11, "11th"],
  [21, "21st"],
  [112, "112th"],
])("%d is the %s", (number, text) => {
  expect(toOrdinal(number)).toBe(text);
});
