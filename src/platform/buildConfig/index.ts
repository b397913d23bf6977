import type { BuildRecord } from "./contract";

/** Reads the record that the build wrote as JSON into this one variable. Throws when there is none. */
export function readBuildRecord(): BuildRecord {
  return JSON.parse(process.env.EXPO_PUBLIC_BUILD_CONFIG ?? "");
}
