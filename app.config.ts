import { createHash } from "node:crypto";
import { readFileSync } from "node:fs";
import { relative, resolve } from "node:path";
import type { ConfigContext, ExpoConfig } from "expo/config";
import { AndroidConfig, withAndroidManifest, withGradleProperties } from "expo/config-plugins";
import type { BuildRecord } from "./src/platform/buildConfig/contract";

/** Without one of these an app that customers use lacks a service, and mostly says nothing. */
const NEEDED_SETTINGS = [
  "APP_ENVIRONMENT",
  "DAVIRE_MARKET",
  "API_URL",
  "WS_API_URL",
  "DAVIRE_WEB_URL",
  "CMS_SITE_ID",
  "COGNITO_USER_POOL_ID",
  "COGNITO_CLIENT_ID",
  "RECAPTCHA_ENTERPRISE_ANDROID_KEY",
  "GOOGLE_PLACES_ANDROID_KEY",
  "PAYMENT_PUBLIC_KEY",
] satisfies (keyof BuildRecord)[];

/** Each market's app stands in the store by itself, at the address that `PLAY_STORE_URLS` leads to. */
const PACKAGE_ENDINGS = { au: "", nz: ".nz" };

/** Menus are kept on the device, and the usual 6 MB don't hold many. */
const STORAGE_MEGABYTES = "50";

/**
 * Adds to app.json what differs between builds. The settings that the bundle carries decide here too, so that an app and
 * its code are of one market.
 */
export default ({ config, projectRoot }: ConfigContext): ExpoConfig => {
  const { APP_ENVIRONMENT, DAVIRE_MARKET, DAVIRE_WEB_URL } = readSettings(process.env);
  const market = DAVIRE_MARKET || "au";
  const environment = APP_ENVIRONMENT || "development";
  if (!(market in PACKAGE_ENDINGS)) throw new Error('DAVIRE_MARKET is neither "au" nor "nz"');

  const app: ExpoConfig = {
    name: "Ardel",
    slug: "ardel",
    ...config,
    android: {
      ...config.android,
      package: `${config.android?.package}${PACKAGE_ENDINGS[market]}`,
      intentFilters: getClaimedLinks(DAVIRE_WEB_URL),
    },
    plugins: [...(config.plugins ?? []), getMapPlugin(process.env)],
    runtimeVersion: { policy: "appVersion" },
    updates: getUpdates(process.env, { channel: `${market}-${environment}`, projectRoot }),
  };
  const appFingerprint = getFingerprint(app, projectRoot);
  if (isGradlesBundle()) refuseOtherAndroidProject(appFingerprint, projectRoot);
  return withGradleValues(withOneDirection({ ...app, extra: { appFingerprint } }), {
    AsyncStorage_db_size_in_MB: STORAGE_MEGABYTES,
    appFingerprint,
  });
};

/**
 * Only who develops the app may leave settings out. A production bundle has to say that it is for them. Gradle's is always
 * one, but keeps a NODE_ENV that the shell has set.
 */
function readSettings({
  EXPO_PUBLIC_BUILD_CONFIG,
  GOOGLE_MAPS_ANDROID_KEY,
  NODE_ENV,
}: NodeJS.ProcessEnv): BuildRecord {
  const settings = parseSettings(EXPO_PUBLIC_BUILD_CONFIG || "{}");
  const isForDevelopers = settings.APP_ENVIRONMENT
    ? settings.APP_ENVIRONMENT === "development"
    : NODE_ENV !== "production" && !isGradlesBundle();
  if (isForDevelopers) return settings;

  const missing: string[] = NEEDED_SETTINGS.filter((name) => !settings[name]);
  if (!GOOGLE_MAPS_ANDROID_KEY) missing.push("GOOGLE_MAPS_ANDROID_KEY");
  if (missing.length > 0) {
    throw new Error(
      `This build lacks ${missing.join(", ")}: see "Release" in README.md. ` +
        `One that only developers run needs no more than EXPO_PUBLIC_BUILD_CONFIG='{"APP_ENVIRONMENT":"development"}'.`,
    );
  }
  const unusable = NEEDED_SETTINGS.find(
    (name) => name.endsWith("_URL") && !/^(http|ws)s?:\/\/./.test(String(settings[name])),
  );
  if (unusable) throw new Error(`${unusable} is no whole address: it starts with https:// or wss://`);
  return settings;
}

function isGradlesBundle(): boolean {
  return process.argv.includes("export:embed");
}

function parseSettings(json: string): BuildRecord {
  try {
    return JSON.parse(json);
  } catch {
    // The parser's own message quotes the settings.
    throw new Error("EXPO_PUBLIC_BUILD_CONFIG is no valid JSON");
  }
}

/**
 * The pages of the chain's web site that open the app: invitations, and the menu but not the pages under it, which
 * `useHandleDeepLink` would ignore. After `.*` Android looks for the next letter once only, so that it takes no
 * /jobs/join. The site names the app in its /.well-known/assetlinks.json.
 */
function getClaimedLinks(webSite = ""): NonNullable<ExpoConfig["android"]>["intentFilters"] {
  // The local server's page leads on to the app by itself.
  if (!webSite.startsWith("https://")) return [];
  const { hostname, pathname } = new URL(webSite);
  const folder = pathname.replace(/\/$/, "");
  return [
    {
      action: "VIEW",
      category: ["BROWSABLE", "DEFAULT"],
      autoVerify: true,
      data: ["/.*join.*", "/.*menu", "/.*menu/"].map((pattern) => ({
        scheme: "https",
        host: hostname,
        pathPattern: folder + pattern,
      })),
    },
  ];
}

/** Without any key Android's map ends the app; with a wrong one it only stays blank. */
function getMapPlugin({ GOOGLE_MAPS_ANDROID_KEY }: NodeJS.ProcessEnv): [string, object] {
  return ["react-native-maps", { androidGoogleMapsApiKey: GOOGLE_MAPS_ANDROID_KEY || "none" }];
}

/**
 * UPDATES_URL is the server of updates over the air, UPDATES_CERTIFICATE the file with the certificate of whoever signs
 * them. The phone runs no code that fails this check.
 */
function getUpdates(
  { UPDATES_CERTIFICATE, UPDATES_URL }: NodeJS.ProcessEnv,
  { channel, projectRoot }: { channel: string; projectRoot: string },
): ExpoConfig["updates"] {
  if (!UPDATES_CERTIFICATE && !UPDATES_URL) return { enabled: false };
  if (!UPDATES_CERTIFICATE) throw new Error("UPDATES_URL needs UPDATES_CERTIFICATE beside it");
  if (!UPDATES_URL) throw new Error("UPDATES_CERTIFICATE needs UPDATES_URL beside it");
  return {
    url: UPDATES_URL,
    // A developers' build can switch its channel: a phone changes only a header that is declared here.
    requestHeaders: { "expo-channel-name": channel },
    // The app itself looks, at each start.
    checkAutomatically: "ON_ERROR_RECOVERY",
    // Expo looks for it under the project, also where the path is absolute.
    codeSigningCertificate: relative(projectRoot, resolve(projectRoot, UPDATES_CERTIFICATE)),
    codeSigningMetadata: { keyid: "main", alg: "rsa-v1_5-sha256" },
  };
}

/** Changes with all that `expo prebuild` makes `android/` from. */
function getFingerprint({ _internal, updates, ...app }: ExpoConfig, projectRoot: string): string {
  // Of the certificate only its content counts: CI often writes it to another place for each step.
  const { codeSigningCertificate, ...updateSettings } = updates ?? {};
  const files = ["app.config.ts", "package-lock.json", codeSigningCertificate ?? []].flat();
  const sources = files.map((file) => readFileSync(resolve(projectRoot, file), "utf8"));
  return createHash("sha256")
    .update(JSON.stringify([app, updateSettings, ...sources]))
    .digest("hex");
}

/** Gradle puts the bundle into whatever lies in `android/`, also an app of the other market or version. */
function refuseOtherAndroidProject(fingerprint: string, projectRoot: string): void {
  const properties = readFileSync(resolve(projectRoot, "android/gradle.properties"), "utf8");
  if (properties.includes(fingerprint)) return;
  throw new Error("android/ was made for another build: run `npx expo prebuild --platform android` again");
}

function withGradleValues(app: ExpoConfig, values: Record<string, string>): ExpoConfig {
  return withGradleProperties(app, (android) => {
    for (const [key, value] of Object.entries(values)) {
      android.modResults.push({ type: "property", key, value });
    }
    return android;
  });
}

/** The app speaks English, and stays laid out for it on an Arabic or Hebrew phone. */
function withOneDirection(app: ExpoConfig): ExpoConfig {
  return withAndroidManifest(app, (android) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(android.modResults);
    application.$["android:supportsRtl"] = "false";
    return android;
  });
}
