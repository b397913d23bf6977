import { refuseOutsideDevelopment } from "../standIns";
import type { AppIdentity } from "./contract";

/** Nobody signs a page: it passes for an app that only the local server believes in. */
export const appIdentity: AppIdentity = {
  bundleIdentifier: "app.ardel.ordering",
  async getAndroidCertificateFingerprint() {
    refuseOutsideDevelopment("signing certificate");
    return "de".repeat(20);
  },
};
