/** Stands among the surprise gifts' PLUs for free delivery instead of a free product. */
export const SURPRISE_AND_DELIGHT_FREE_DELIVERY_SENTINEL = "__FREE_DELIVERY__";

export const SURPRISE_AND_DELIGHT_FREE_DELIVERY_TILE = {
  name: "Free Delivery",
  description: "Your delivery fee is on us",
} as const;

export function isFreeDeliverySentinel(value: unknown): boolean {
  return String(value) === SURPRISE_AND_DELIGHT_FREE_DELIVERY_SENTINEL;
}
