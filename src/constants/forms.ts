/*
 * Holds the fixed strings behind the app's forms: the kinds of field, the autofill hints and the
 * topics of an enquiry.
 */
import type { ValueOf } from "./ValueOf";

/** The kinds of form field. */
export const INPUT_TYPE = {
  CREDIT_CARD: "creditCard",
  DATE: "date",
  EMAIL: "email",
  EXPIRY_DATE: "expiryDate",
  PHONE: "phone",
  NUMBER: "number",
  NUMERIC: "numeric",
  PASSWORD: "password",
  SELECT: "select",
  TEXT: "text",
  TIME: "time",
} as const;

/**
 * Made of the values, not the keys: "creditCard" fits, "CREDIT_CARD" does not.
 */
export type InputType = ValueOf<typeof INPUT_TYPE>;

/**
 * These are the autofill tokens of the HTML standard. A browser ignores a token that it doesn't
 * know, so respelling one loses the suggestion without an error.
 */
export const INPUT_AUTOCOMPLETE = {
  EMAIL: "email",
  FAMILY_NAME: "family-name",
  GIVEN_NAME: "given-name",
  NEW_PASSWORD: "new-password",
  ONE_TIME_CODE: "one-time-code",
  PASSWORD: "current-password",
  PHONE: "tel",
  POSTCODE: "postal-code",
  STREET: "address-line1",
  SUBURB: "address-level2",
  USERNAME: "username",
} as const;

/**
 * The texts hold a typographic apostrophe (’); a comparison with a straight one fails.
 */
export const ENQUIRY_TOPICS = {
  GROCERY_PRODUCTS: "Ardel’s grocery products & sauces",
  PR_AND_MEDIA: "PR & media enquiry",
  WORK_OPPORTUNITIES: "Work opportunities",
  RESTAURANT_FEEDBACK: "Restaurant feedback",
  CATERING: "Ardel’s catering",
  OTHER: "Something else",
} as const;
