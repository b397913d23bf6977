/*
 * Reads both versions once on import; without a native version the installed one falls back to the
 * code's.
 */
import { nativeApplicationVersion } from "expo-application";
import Constants from "expo-constants";
import type { AppVersion } from "./contract";

const code = Constants.expoConfig?.version ?? "";

export const appVersion: AppVersion = { installed: nativeApplicationVersion ?? code, code };
