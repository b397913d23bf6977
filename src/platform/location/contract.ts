export type Position = {
  latitude: number;
  longitude: number;
  /** Metres. */
  altitude: number | null;
  /** Metres around the position in which the device may be. */
  accuracy: number | null;
  timestamp: number;
};

/** Where the device is, as long as the app is on the screen. Every operation may fail. */
export type DeviceLocation = {
  hasPermission(): Promise<boolean>;
  /** Asks the user. */
  askPermission(): Promise<boolean>;
  /** Where it was within the last minute, if it knows. */
  getLastKnownPosition(): Promise<Position | null>;
  /** Measures anew, as exactly as the device can. With `mayAskUser`, a phone whose location is off asks to turn it on. */
  getPosition(options: { mayAskUser: boolean }): Promise<Position>;
};
