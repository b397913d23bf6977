import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { project } from "./install.mjs";

const SOURCES = ["app.json", "app.config.ts", "package-lock.json"];

/** Expo writes `android/` only where it is missing, so it goes whenever something has changed that it is made from. */
export function removeStaleAndroidProject() {
  const { GOOGLE_MAPS_ANDROID_KEY, UPDATES_CERTIFICATE, UPDATES_URL } = process.env;
  const files = [...SOURCES.map((name) => join(project, name)), UPDATES_CERTIFICATE].filter(Boolean);
  const sources = [GOOGLE_MAPS_ANDROID_KEY, UPDATES_URL, ...files.map((file) => readFileSync(file, "utf8"))];
  const fingerprint = createHash("sha256").update(JSON.stringify(sources)).digest("hex");

  const kept = join(project, ".expo", "android-sources");
  if (existsSync(kept) && readFileSync(kept, "utf8") === fingerprint) return;
  rmSync(join(project, "android"), { recursive: true, force: true });
  mkdirSync(join(project, ".expo"), { recursive: true });
  writeFileSync(kept, fingerprint);
}
