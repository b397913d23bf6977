/** A new list, in which the gift stands last. */
export function withFreeGiftOrderItem<Line, Gift>(
  orderItems: readonly Line[] = [],
  freeGiftOrderItem?: Gift | null,
): (Line | Gift)[] {
  return freeGiftOrderItem ? [...orderItems, freeGiftOrderItem] : [...orderItems];
}
