/*
 * Supplies the application id, read once on import and empty where the library gives null, and the
 * signing certificate's fingerprint.
 */
import { requireNativeModule } from "expo";
import { applicationId } from "expo-application";
import type { AppIdentity } from "./contract";

/** The app's own native module, in modules/certificate-fingerprint. */
type CertificateFingerprint = Pick<AppIdentity, "getAndroidCertificateFingerprint">;

export const appIdentity: AppIdentity = {
  bundleIdentifier: applicationId ?? "",
  // The native module is looked up only at the call, so a build that lacks it can still import
  // this, and the failure arrives as a rejection.
  getAndroidCertificateFingerprint: async () =>
    requireNativeModule<CertificateFingerprint>("CertificateFingerprint").getAndroidCertificateFingerprint(),
};
