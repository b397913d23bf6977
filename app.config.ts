import { relative, resolve } from "node:path";
import type { ConfigContext, ExpoConfig } from "expo/config";
import { AndroidConfig, withAndroidManifest, withGradleProperties } from "expo/config-plugins";

/** Menus are kept on the device, and the usual 6 MB don't hold many. */
const STORAGE_MEGABYTES = "50";

/**
 * Adds to app.json what differs between builds: UPDATES_URL is the server of updates over the air, UPDATES_CERTIFICATE
 * the file with the certificate of whoever signs them. The phone runs no code that fails this check, and a build
 * without the certificate looks for none.
 */
export default ({ config, projectRoot }: ConfigContext): ExpoConfig =>
  withMoreStorage(
    withOneDirection({
      name: "Ardel",
      slug: "ardel",
      ...config,
      android: { ...config.android, package: getPackage(process.env, config) },
      plugins: [...(config.plugins ?? []), getMapPlugin(process.env)],
      runtimeVersion: { policy: "appVersion" },
      updates: getUpdates(process.env, projectRoot),
    }),
  );

function withMoreStorage(app: ExpoConfig): ExpoConfig {
  return withGradleProperties(app, (android) => {
    android.modResults.push({
      type: "property",
      key: "AsyncStorage_db_size_in_MB",
      value: STORAGE_MEGABYTES,
    });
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

/** Each market's app stands in the store by itself, at the address that `PLAY_STORE_URLS` leads to. */
function getPackage(
  { DAVIRE_MARKET }: NodeJS.ProcessEnv,
  { android }: Partial<ExpoConfig>,
): string | undefined {
  return DAVIRE_MARKET === "nz" ? `${android?.package}.nz` : android?.package;
}

/** Without any key Android's map ends the app; with a wrong one it only stays blank. */
function getMapPlugin({ GOOGLE_MAPS_ANDROID_KEY }: NodeJS.ProcessEnv): [string, object] {
  return ["react-native-maps", { androidGoogleMapsApiKey: GOOGLE_MAPS_ANDROID_KEY || "none" }];
}

function getUpdates(
  { APP_ENVIRONMENT = "", DAVIRE_MARKET = "au", UPDATES_CERTIFICATE, UPDATES_URL }: NodeJS.ProcessEnv,
  projectRoot: string,
): ExpoConfig["updates"] {
  if (!UPDATES_CERTIFICATE) return { enabled: false };
  return {
    url: UPDATES_URL,
    // A developers' build can switch its channel, and a phone changes only a header that is declared here.
    ...(/^dev\d+$/.test(APP_ENVIRONMENT) && {
      requestHeaders: { "expo-channel-name": `${DAVIRE_MARKET}-${APP_ENVIRONMENT}` },
    }),
    // The app itself looks, at each start.
    checkAutomatically: "ON_ERROR_RECOVERY",
    // Expo looks for it under the project, also where the path is absolute.
    codeSigningCertificate: relative(projectRoot, resolve(projectRoot, UPDATES_CERTIFICATE)),
    codeSigningMetadata: { keyid: "main", alg: "rsa-v1_5-sha256" },
  };
}
