/*
 * Maps a payment method or card brand to the name of its icon, with "card" for whatever the table
 * doesn't hold.
 */
import { PAYMENT_METHODS, type ValueOf } from "@/constants";

/**
 * `satisfies` makes a new PAYMENT_METHODS value without an icon a type error, while the wider
 * annotation lets any string be looked up and possibly miss.
 */
const ICON_NAMES: Partial<Record<string, string>> = {
  [PAYMENT_METHODS.AMEX]: "amex",
  [PAYMENT_METHODS.MC]: "mc",
  [PAYMENT_METHODS.VISA]: "visa",
  [PAYMENT_METHODS.POINTS]: "duredorivu-logo",
  [PAYMENT_METHODS.APPLE_PAY]: "applepay",
  [PAYMENT_METHODS.GOOGLE_PAY]: "google-logo",
  [PAYMENT_METHODS.GIFT_CARD]: "pay-gift",
  [PAYMENT_METHODS.PAYPAL]: "paypal-logo",
} satisfies Record<ValueOf<typeof PAYMENT_METHODS>, string>;

/** Takes a kind of payment or a card's brand. */
export function getIconNameForPaymentMethodType(type: string): string {
  return ICON_NAMES[type] ?? "card";
}
