export type Position = {
  latitude: number;
  longitude: number;
  /** Metres. */
  altitude: number | null;
  /** Metres around the position in which the device may be. */
  accuracy: number | null;
  timestamp: number;
};

/** Where the device is, as long as the app is on the screen. Every operation may fail, or never answer. */
export type DeviceLocation = {
  hasPermission(): Promise<boolean>;
  /** Asks the user. */
  askPermission(): Promise<boolean>;
  /** Asks a user whose phone's location is off to turn it on. Fails when they don't. */
  askToTurnOn(): Promise<void>;
  /** Where it was within the last minute, if it knows. */
  getLastKnownPosition(): Promise<Position | null>;
  /** Measures anew: as exactly as the device can within a few seconds, after that also roughly. */
  getPosition(): Promise<Position>;
};
