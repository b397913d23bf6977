import type { Market } from "@/constants";
import { readBuildRecord } from "@/platform/buildConfig";
import type { BuildRecord } from "@/platform/buildConfig/contract";

type MarketSettings = {
  CURRENCY: string;
  COUNTRY_CODE: string;
  DEFAULT_MENU_RESTAURANT_ID: string;
  LOCATION_AUTOCOMPLETE_COUNTRY_CODE: string;
  /** PLUs of the hidden products that the cart's switches add. */
  HIDDEN_MENU: { addCutleryPlu: string; addZestaSaucePlu: string; addTomatoSaucePlu: string };
};

/** What differs between the markets. These win over build settings of the same name. */
const MARKET_SETTINGS: Record<Market, MarketSettings> = {
  au: {
    CURRENCY: "AUD",
    COUNTRY_CODE: "AU",
    DEFAULT_MENU_RESTAURANT_ID: "274",
    LOCATION_AUTOCOMPLETE_COUNTRY_CODE: "au",
    HIDDEN_MENU: {
      addCutleryPlu: "1001764",
      addZestaSaucePlu: "1001765",
      addTomatoSaucePlu: "1001766",
    },
  },
  nz: {
    CURRENCY: "NZD",
    COUNTRY_CODE: "NZ",
    DEFAULT_MENU_RESTAURANT_ID: "334",
    LOCATION_AUTOCOMPLETE_COUNTRY_CODE: "nz",
    HIDDEN_MENU: { addCutleryPlu: "1045", addZestaSaucePlu: "1046", addTomatoSaucePlu: "1047" },
  },
};

export type Config = Omit<BuildRecord, "STORY_MODE"> & Partial<MarketSettings> & { STORY_MODE: boolean };

let buildRecord: BuildRecord | undefined;

/** A build whose record can't be read runs on an empty one. */
function getBuildRecord(): BuildRecord {
  if (!buildRecord) {
    try {
      buildRecord = readBuildRecord();
    } catch {
      buildRecord = {};
    }
  }
  return buildRecord;
}

export function getConfig(): Config {
  const record = getBuildRecord();
  return {
    ...record,
    // A build that names no market gets no market's settings, although `getMarket` then says "au".
    ...(record.DAVIRE_MARKET && MARKET_SETTINGS[record.DAVIRE_MARKET]),
    STORY_MODE: record.STORY_MODE === "true",
  };
}

export function getEnvironment(): string {
  return getBuildRecord().APP_ENVIRONMENT || "development";
}

export function getIsDevelopment(): boolean {
  return getEnvironment() === "development";
}

export function getIsStaging(): boolean {
  return getEnvironment() === "staging";
}

export function getIsProduction(): boolean {
  return getEnvironment() === "production";
}

export function getIsDevBox(): boolean {
  return ["dev01", "dev02", "dev03", "dev04"].includes(getEnvironment());
}

/** The market of this build. Views read it with `useMarket`. */
export function getMarket(): Market {
  return getBuildRecord().DAVIRE_MARKET || "au";
}

export function getGooglePlacesAPIKey(): string | undefined {
  return getBuildRecord().GOOGLE_PLACES_ANDROID_KEY;
}

/** True in the browser as well: it runs the Android app. */
export const isAndroid = true;

/** What orders and flags name as the platform. */
export function getAdyenPlatform(): "Android" {
  return "Android";
}
