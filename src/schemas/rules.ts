import { boolean, string } from "yup";
import { completeMobile } from "./completeMobile";

/** By which a form tidies what is typed or pasted. Without one, blanks around the text go. */
export type TextKind = "unspaced" | "mobile" | "expiryDate" | "password";

declare module "yup" {
  interface CustomSchemaMetadata {
    kind?: TextKind;
    /** What a flag's value is for. */
    description?: string;
  }
}

/** A form's empty field counts as missing: it breaks no rule but `required`. */
export const text = string().transform((value) => (value === "" ? undefined : value));

/** A text that has no blanks, such as a number or a code. */
export const unspaced = text.meta({ kind: "unspaced" });

const INVALID_EMAIL = "Please provide a valid email address";

export const email = unspaced
  .email(INVALID_EMAIL)
  // No mail leaves for a domain of one word, such as "ada@gmail".
  .matches(/@.+\.[^.@]{2,}$/, INVALID_EMAIL);

const MOBILE_PATTERNS = [
  /^(\+61|0)4\d{8}$/, // Australia
  /^(\+64|0)2\d{7,9}$/, // New Zealand
  /^[+?]1\d{10}$/, // Canada and USA
  /^[+?]86\d{5,12}$/, // China
  /^[+?]33\d{9}$/, // France
  /^[+?]49\d{6,13}$/, // Germany
  /^[+?]852\d{4,9}$/, // Hong Kong
  /^[+?]91\d{7,10}$/, // India
  /^[+?]353\d{7,11}$/, // Ireland
  /^[+?]39\d{1,11}$/, // Italy
  /^[+?]81\d{9,10}$/, // Japan
  /^[+?]65\d{8,12}$/, // Singapore
  /^[+?]27\d{9}$/, // South Africa
  /^[+?]44\d{7,10}$/, // United Kingdom
];

export const mobile = text.meta({ kind: "mobile" }).test({
  name: "mobile",
  message: "Please provide a valid mobile number",
  skipAbsent: true,
  // A form completes the number when its field is left, and its button may wait for a valid one until then.
  test: (number) => MOBILE_PATTERNS.some((pattern) => pattern.test(completeMobile(String(number)))),
});

export const personName = text.min(2, "Name must be at least 2 characters");

export const password = text.meta({ kind: "password" }).min(6, "Password must be at least 6 characters");

export const verificationCode = unspaced.matches(/^\d{6}$/, "Code must be 6 digits");

export const checkbox = boolean().isTrue("Field must be checked");

export const giftCardNumber = unspaced.matches(
  /^[a-z]{3,4}\d{7}$/i,
  "Incomplete or incorrect gift card number",
);
