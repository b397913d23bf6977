/*
 * Gives each typed input its keyboard; the satisfies clause makes compilation fail when a text
 * type has no entry.
 */
import type { InputType } from "@/constants";

export type TextInputType = Exclude<InputType, "date" | "select" | "time">;

export const KEYBOARDS = {
  creditCard: "number-pad",
  email: "email-address",
  expiryDate: "number-pad",
  number: "number-pad",
  numeric: "numeric",
  password: "default",
  phone: "phone-pad",
  text: "default",
} as const satisfies Record<TextInputType, string>;
