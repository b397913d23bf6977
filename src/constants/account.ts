/** Sent to the identity service with a new password. */
export const COGNITO_AUTH_FLOWS = {
  FORGOT_PASSWORD: "forgot-password",
} as const;

/**
 * Sign-in code that compares a provider should use these values, such as "Google", since the
 * upper-case keys exist in the code only.
 */
export const SOCIAL_LOGIN_PROVIDERS = {
  GOOGLE: "Google",
  FACEBOOK: "Facebook",
  APPLE: "Apple",
  MICROSOFT: "Microsoft",
} as const;

/**
 * Held as one constant so that the wording stays the same wherever it is shown.
 */
export const SIGN_UP_VERIFICATION_DISCLAIMER =
  "We’ve sent your account verification link via email. Please verify your account before you sign in.";

/** A birthday less than this ago is questioned once before it is saved. */
export const WARNING_AGE_YEARS = 18;

/**
 * The value cannot be derived from the label: "Indeterminate" goes with "unspecified", not with
 * its own lower-case form.
 */
export const GENDERS = [
  { label: "Male", value: "male" },
  { label: "Female", value: "female" },
  { label: "Indeterminate", value: "unspecified" },
] as const;

/**
 * The same three pairs as GENDERS, with `text` in place of `label`. A change to one list has to be
 * made in the other too.
 */
export const GENDER_TYPES = [
  { text: "Male", value: "male" },
  { text: "Female", value: "female" },
  { text: "Indeterminate", value: "unspecified" },
] as const;

/**
 * Each value is its label in lower case, so "VIC" goes with "vic". ABBREVIATED_STATE_NAMES covers
 * the same eight states but has upper-case values, so the two do not compare equal without a
 * change of case.
 */
export const AUSTRALIAN_STATES = [
  { label: "VIC", value: "vic" },
  { label: "NSW", value: "nsw" },
  { label: "QLD", value: "qld" },
  { label: "WA", value: "wa" },
  { label: "SA", value: "sa" },
  { label: "TAS", value: "tas" },
  { label: "ACT", value: "act" },
  { label: "NT", value: "nt" },
] as const;

export const ABBREVIATED_STATE_NAMES = {
  VIC: "VIC",
  NSW: "NSW",
  ACT: "ACT",
  SA: "SA",
  TAS: "TAS",
  WA: "WA",
  QLD: "QLD",
  NT: "NT",
} as const;
