import app from "../../../app.json";
import type { AppVersion } from "./contract";

const { version } = app.expo;

/** A page is always installed anew: it has one version. */
export const appVersion: AppVersion = { installed: version, code: version };
