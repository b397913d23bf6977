export type Network = {
  /**
   * Tells whether the device is connected: soon after the call, and whenever it changes. Null while the device can't
   * say. Returns what ends the listening.
   */
  listen(listener: (isConnected: boolean | null) => void): () => void;
};
