type Purchase = {
  /** What isn't paid with points. */
  moneyCents: number;
  deliveryFee: number;
  hasWholeDollarPoints: boolean;
};

/** For what is paid with money, without the delivery fee: a tenth of it in dollars, or one for each dollar. */
export function calculateEarnedPoints({ moneyCents, deliveryFee, hasWholeDollarPoints }: Purchase): number {
  const cents = Math.max(0, moneyCents - deliveryFee);
  return hasWholeDollarPoints ? Math.round(cents / 10) / 100 : Math.round(cents / 100);
}
