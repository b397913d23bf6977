/** The files that are packaged with the app. */
export type Assets = {
  /** Brings one into the device's cache. Rejects where it can't be had. */
  preload(asset: number | string): Promise<void>;
};
