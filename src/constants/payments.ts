import type { FlagKey } from "./flags/FlagKey";
import type { ValueOf } from "./ValueOf";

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

/** The kinds of payment that the guest confirms at another service: Apple Pay, Google Pay, PayPal. */
export type Wallet = Exclude<PaymentType, "CREDIT_CARD" | "GIFT_CARD" | "LOYALTY" | "GROUP_HOST">;

type WalletEntry = {
  method: ValueOf<typeof PAYMENT_METHODS>;
  /** Its field in the payment store, and in what the device says. */
  field: string;
  flag: FlagKey;
  label: string;
  icon: string;
  /** Its row tells what a gift card leaves to it. */
  isChargeShown: boolean;
  /** What each of its orders is sent with. Undefined where it makes a new token for each payment. */
  token: string | undefined;
};

/** In the checkout's order. A new one begins with its name in `PAYMENT_TYPES`: the types ask for all the rest. */
export const WALLETS = {
  PAYPAL: {
    method: PAYMENT_METHODS.PAYPAL,
    field: "paypal",
    flag: "pay-with-paypal",
    label: "Paypal",
    icon: "paypal",
    isChargeShown: false,
    token: "paypal",
  },
  GOOGLE_PAY: {
    method: PAYMENT_METHODS.GOOGLE_PAY,
    field: "googlePay",
    flag: "pay-with-google-pay",
    label: "Google Pay",
    icon: "google-pay",
    isChargeShown: true,
    token: undefined,
  },
  APPLE_PAY: {
    method: PAYMENT_METHODS.APPLE_PAY,
    field: "applePay",
    flag: "pay-with-apple-pay",
    label: "Apple Pay",
    icon: "apple-pay",
    isChargeShown: true,
    token: undefined,
  },
} as const satisfies Record<Wallet, WalletEntry>;

export const WALLET_TYPES = Object.keys(WALLETS) as Wallet[];

export type WalletField = (typeof WALLETS)[Wallet]["field"];

export function isWallet(type: PaymentType): type is Wallet {
  return Object.hasOwn(WALLETS, type);
}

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
