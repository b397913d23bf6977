/** What a service looks at whose key works for this app only. */
export type AppIdentity = {
  bundleIdentifier: string;
  /** SHA-1 of the certificate that signs the app, in hexadecimal digits. */
  getAndroidCertificateFingerprint(): Promise<string>;
};
