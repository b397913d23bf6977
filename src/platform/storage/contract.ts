/** Texts under text keys that survive a restart of the app. */
export type DeviceStorage = {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, text: string): Promise<void>;
  removeItem(key: string): Promise<void>;
};
