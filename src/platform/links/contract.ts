/** Addresses that open a place in the app. */
export type Links = {
  /**
   * Hands over the address that launched the app, if one did, and each that comes while it runs. Returns what ends the
   * listening.
   */
  listen(open: (url: string) => void): () => void;
};
