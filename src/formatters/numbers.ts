/** 2345 gives "2,345", whatever the device's language: it stands beside English prices. At most three decimals. */
export function numberFormatter(value: number): string {
  return addThousandsSeparators(roundHalfUp(value, 3));
}

export function dollarsFromCentsFormatter(cents: number): number {
  return roundHalfUp(cents / 100, 2);
}

/** Whole cents, halves upwards. */
export function centsFromDollars(dollars: number): number {
  return Math.round(shiftPoint(dollars, 2));
}

export function priceFormatter(cents: number): string {
  return `$${(cents / 100).toFixed(2)}`;
}

export function kilojoulesFormatter(value: unknown): string | undefined {
  return typeof value === "number" ? `${numberFormatter(value)}kJ` : undefined;
}

/** Groups the whole digits by three. Nothing stays nothing. */
export function addThousandsSeparators<Value extends number | string | null | undefined>(
  value: Value,
): string | Extract<Value, null | undefined>;
export function addThousandsSeparators(value: number | string | null | undefined) {
  if (value === null || value === undefined) return value;
  const [whole = "", ...fraction] = String(value).split(".");
  return [whole.replace(/\B(?=(\d{3})+$)/g, ","), ...fraction].join(".");
}

/** Cuts a positive number to two decimals. Rounding first keeps 0.29, which is 28.999… hundredths, at 0.29. */
export function truncateToTwoDp(value: number): number {
  return Math.floor(roundHalfUp(value * 100, 4)) / 100;
}

/** Points with two decimals, never rounded up: 2051.1 gives "2,051.10". */
export function formatPointsDisplay(points: number): string {
  return addThousandsSeparators(truncateToTwoDp(points).toFixed(2));
}

export type FormattedPoints = {
  sign: "+" | "-" | "";
  value: number;
  suffix: "pts" | "points" | "point";
  toString(): string;
};

/** Points earned or spent, in parts for a screen that styles them apart; as text "-23 points". */
export function pointsFormatter(points: number, { abbreviated = false } = {}): FormattedPoints {
  const sign = points > 0 ? "+" : points < 0 ? "-" : "";
  const magnitude = Math.abs(points);
  const value = abbreviated ? truncateToTwoDp(magnitude) : roundHalfUp(magnitude, 1);
  const suffix = abbreviated ? "pts" : value === 1 ? "point" : "points";
  return { sign, value, suffix, toString: () => `${sign}${value} ${suffix}` };
}

export function toOrdinal(n: number): string {
  const whole = Math.trunc(Math.abs(n));
  const isTeen = [11, 12, 13].includes(whole % 100);
  const suffix = (!isTeen && ["th", "st", "nd", "rd"][whole % 10]) || "th";
  return `${whole}${suffix}`;
}

/** Rounds the decimal digits as they are written, halves upwards: 1.005 gives 1.01. */
function roundHalfUp(value: number, decimals: number): number {
  return shiftPoint(Math.round(shiftPoint(value, decimals)), -decimals);
}

function shiftPoint(value: number, places: number): number {
  const [digits, exponent = "0"] = String(value).split("e");
  return Number(`${digits}e${Number(exponent) + places}`);
}
