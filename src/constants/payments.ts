/** The parts that an order's payment can be split into, as the API names them. */
export const PAYMENT_TYPES = {
  APPLE_PAY: "APPLE_PAY",
  GOOGLE_PAY: "GOOGLE_PAY",
  CREDIT_CARD: "CREDIT_CARD",
  GIFT_CARD: "GIFT_CARD",
  LOYALTY: "LOYALTY",
  PAYPAL: "PAYPAL",
  /** A group guest's order, which the host pays. */
  GROUP_HOST: "GROUP_HOST",
} as const;

export type PaymentType = keyof typeof PAYMENT_TYPES;

export const DEFAULT_PAYMENT_TYPE = PAYMENT_TYPES.CREDIT_CARD;

/** Payment methods and card brands, as the payment module names them. */
export const PAYMENT_METHODS = {
  POINTS: "points",
  APPLE_PAY: "applepay",
  GOOGLE_PAY: "googlepay",
  GIFT_CARD: "giftCard",
  AMEX: "amex",
  MC: "mc",
  VISA: "visa",
  PAYPAL: "paypal",
} as const;

/** Of the card that is entered for one order, among the ids of the stored ones. */
export const NEW_CARD_ID = "credit-card";

export const PAYMENT_METHOD_LABELS = {
  PAY_PAL: "PayPal",
  APPLE_PAY: "Apple Pay",
  GOOGLE_PAY: "Google Pay",
  MASTER_CARD: "Ending 5454",
} as const;

export const SURCHARGE_TYPE = {
  HOLIDAY_SURCHARGE: "HOLIDAY_SURCHARGE",
  DELIVERY_CLIENT_MANAGED: "DELIVERY_CLIENT_MANAGED",
  DELIVERY_DOORDASH: "DELIVERY_DOORDASH",
  DELIVERY_UBER: "DELIVERY_UBER",
} as const;

export const DELIVERY_SURCHARGE_TYPES = [
  SURCHARGE_TYPE.DELIVERY_CLIENT_MANAGED,
  SURCHARGE_TYPE.DELIVERY_DOORDASH,
  SURCHARGE_TYPE.DELIVERY_UBER,
] as const;
