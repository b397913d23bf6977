/** Addresses that lead into the app, and out of it. */
export type Links = {
  /**
   * Hands over the address that launched the app, if one did, and each that comes while it runs. Returns what ends the
   * listening.
   */
  listen(open: (url: string) => void): () => void;
  /** Leaves the address to another app. Rejects when the device has none for it. */
  open(url: string): Promise<void>;
  /** The app's own page in the system's settings. */
  openSettings(): Promise<void>;
};
