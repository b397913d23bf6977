import type { Market } from "@/constants";

/** The settings that are fixed when the app is built. Only developers run one that lacks any: see app.config.ts. */
export type BuildRecord = {
  APP_ENVIRONMENT?: string;
  DAVIRE_MARKET?: Market;
  API_URL?: string;
  WS_API_URL?: string;
  DAVIRE_WEB_URL?: string;
  CUSTOMER_CARE_EMAIL?: string;
  /** The chain's telephone number in this market, for restaurants without one of their own. */
  DEFAULT_DAVIRE_PHONE?: string;
  CMS_SITE_ID?: string;
  MPARTICLE_ENABLED?: string;
  COGNITO_USER_POOL_ID?: string;
  COGNITO_CLIENT_ID?: string;
  COGNITO_APP_WEB_DOMAIN?: string;
  RECAPTCHA_ENTERPRISE_ANDROID_KEY?: string;
  RECAPTCHA_ENTERPRISE_IOS_KEY?: string;
  GOOGLE_PLACES_ANDROID_KEY?: string;
  GOOGLE_PLACES_IOS_KEY?: string;
  /** The page of each of these restaurants offers every order type. */
  qrFlow?: { showAllOrderOptionsForRestaurants?: string[] };
  /** "true" starts the component catalogue in place of the app. */
  STORY_MODE?: string;
  /** Where a local identity pool answers; without it the real one does. */
  IDENTITY_ENDPOINT?: string;
  /** Where a local address search answers; without it the real one does. */
  PLACES_ENDPOINT?: string;
  /** Encrypts card data for the payment service. */
  PAYMENT_PUBLIC_KEY?: string;
  /** What an "e2e" build sends in place of a reCAPTCHA token: 16 characters. */
  RECAPTCHA_E2E_TOKEN?: string;
};
