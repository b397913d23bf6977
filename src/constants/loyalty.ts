export const POINTS_PER_DOLLAR = 1;

/** The phone wallets that a member's card can be added to. */
export const DAVIRE_LOYALTY_WALLET_TYPES = {
  APPLE: "APPLE",
  GOOGLE: "GOOGLE",
} as const;

export type LoyaltyWalletType = keyof typeof DAVIRE_LOYALTY_WALLET_TYPES;

export const MEMBER_TYPES = {
  GUE: "GUE",
  ZESTA_PERKS: "Zesta-Perks",
} as const;

/** The API's error codes for a receipt that earns no points. */
export const RECEIPT_ERRORS = {
  TRANSACTION_ERROR: "TRANSACTION_ERROR",
  VALIDATION_ERROR: "VALIDATION_ERROR",
  INTERNAL_SERVER_ERROR: "INTERNAL_SERVER_ERROR",
} as const;

export const RECEIPT_TYPES = {
  EMAIL: "EMAIL",
  SMS: "SMS",
  BOTH: "BOTH",
  NONE: "NONE",
} as const;
