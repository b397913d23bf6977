import type { Flags } from "./flags";

// While `wholeDollarPoints` holds (the flag "partial-point-redemption-enabled"), a point is worth a dollar and may
// have decimals; otherwise ten whole points make a dollar.

export function hasWholeDollarPoints(flags: Flags): boolean {
  return Boolean(flags["partial-point-redemption-enabled"]);
}

/** What a member earns by spending that much. */
export function pointsEarned(cents: number, wholeDollarPoints: boolean): number {
  return wholeDollarPoints ? Math.round(cents / 10) / 100 : Math.round(cents / 100);
}

/** What it takes to pay that much with points. */
export function pointsToPay(cents: number, wholeDollarPoints: boolean): number {
  return wholeDollarPoints ? cents / 100 : cents / 10;
}

/** Points have two decimals at most, whatever was added up. */
export function roundPoints(points: number): number {
  return Math.round(points * 100) / 100;
}
