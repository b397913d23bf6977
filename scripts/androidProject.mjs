import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { join, resolve } from "node:path";
import { project } from "./install.mjs";

const SOURCES = ["app.json", "app.config.ts", "package-lock.json"];
const SETTINGS = ["APP_ENVIRONMENT", "DAVIRE_MARKET", "GOOGLE_MAPS_ANDROID_KEY", "UPDATES_URL"];

/** Expo writes `android/` only where it is missing, so it goes whenever something has changed that it is made from. */
export function removeStaleAndroidProject() {
  const { UPDATES_CERTIFICATE } = process.env;
  const files = UPDATES_CERTIFICATE ? [...SOURCES, UPDATES_CERTIFICATE] : SOURCES;
  const sources = [
    ...SETTINGS.map((name) => process.env[name]),
    ...files.map((file) => readFileSync(resolve(project, file), "utf8")),
  ];
  const fingerprint = createHash("sha256").update(JSON.stringify(sources)).digest("hex");

  const kept = join(project, ".expo", "android-sources");
  if (existsSync(kept) && readFileSync(kept, "utf8") === fingerprint) return;
  rmSync(join(project, "android"), { recursive: true, force: true });
  mkdirSync(join(project, ".expo"), { recursive: true });
  writeFileSync(kept, fingerprint);
}
