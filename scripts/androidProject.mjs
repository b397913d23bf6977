import { existsSync, readFileSync, rmSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import { project } from "./install.mjs";

/** Expo writes `android/` only where it is missing, so it goes whenever something has changed that it is made from. */
export function removeStaleAndroidProject() {
  const { getConfig } = createRequire(import.meta.url)("expo/config");
  const { appFingerprint } = getConfig(project).exp.extra;
  const properties = join(project, "android/gradle.properties");
  if (existsSync(properties) && readFileSync(properties, "utf8").includes(appFingerprint)) return;
  rmSync(join(project, "android"), { recursive: true, force: true });
}
