export const DISCOUNT_TYPES = {
  DOLLARS_OFF_ORDER: "DOLLARS_OFF_ORDER",
  DOLLARS_OFF_PRODUCT: "DOLLARS_OFF_PRODUCT",
  PERCENTAGE_OFF_ENFORCED_PRODUCT: "PERCENTAGE_OFF_ENFORCED_PRODUCT",
  PERCENTAGE_OFF_ORDER: "PERCENTAGE_OFF_ORDER",
  PERCENTAGE_OFF_ORDER_ITEM: "PERCENTAGE_OFF_ORDER_ITEM",
  PERCENTAGE_OFF_PRODUCT: "PERCENTAGE_OFF_PRODUCT",
  PRICE_OVERRIDE: "PRICE_OVERRIDE",
} as const;

/** Where an offer can be redeemed, as bit flags. */
export const OFFER_TYPES = {
  RESTAURANT: 1,
  ONLINE: 2,
  BOTH: 3,
} as const;

export const OFFER_TYPES_LABELS = {
  [OFFER_TYPES.RESTAURANT]: "Redeem in Restaurant",
  [OFFER_TYPES.ONLINE]: "Redeem Online",
  [OFFER_TYPES.BOTH]: "Redeem Offer",
} as const;

/** The offer picker's value for "apply it to what the order already holds". */
export const PRODUCT_EXISTS_IN_CART_KEY = "PRODUCT_EXISTS_IN_CART_KEY";
