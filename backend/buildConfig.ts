import type { BuildRecord } from "../src/platform/buildConfig/contract";
import { clientId, userPoolId } from "./identity/IdentityPool";
import { createPaymentKeys } from "./payments/createPaymentKeys";
import { placesKey } from "./places/protocol";
import type { LocalServer } from "./server";

/** The settings of an app that uses this server for everything. */
export function buildConfigFor({ address, market }: Pick<LocalServer, "address" | "market">) {
  return {
    APP_ENVIRONMENT: "development",
    STORY_MODE: "false",
    DAVIRE_MARKET: market,
    API_URL: address,
    WS_API_URL: `${address.replace("http", "ws")}/tracking`,
    DAVIRE_WEB_URL: `${address}/site`,
    CUSTOMER_CARE_EMAIL: "care@example.com",
    // Reserved for films and books: nobody answers.
    DEFAULT_DAVIRE_PHONE: "1300 975 707",
    CMS_SITE_ID: "ardel",
    MPARTICLE_ENABLED: "false",
    COGNITO_USER_POOL_ID: userPoolId,
    COGNITO_CLIENT_ID: clientId,
    COGNITO_APP_WEB_DOMAIN: "sign-in.example.com",
    IDENTITY_ENDPOINT: `${address}/identity`,
    RECAPTCHA_ENTERPRISE_ANDROID_KEY: "local",
    RECAPTCHA_ENTERPRISE_IOS_KEY: "local",
    GOOGLE_PLACES_ANDROID_KEY: placesKey,
    GOOGLE_PLACES_IOS_KEY: "local",
    PLACES_ENDPOINT: `${address}/places`,
    PAYMENT_PUBLIC_KEY: createPaymentKeys().publicKey,
  } satisfies BuildRecord;
}
