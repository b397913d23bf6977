/** The service that replaces the app's own code between two releases in the store. */
export type UpdateService = {
  /** False in a build that can't check signatures: it keeps the code that it came with. */
  isEnabled: boolean;
  /** Draws the component that asks again when the state changes. */
  useUpdateState(): UpdateState;
  /** Where updates are looked for from now on, also after a restart. Only a developers' build changes it. */
  setChannel(channel: string): Promise<void>;
  /** Whether the server has newer code for this build. */
  check(): Promise<{ isAvailable: boolean }>;
  /** Rejects code that doesn't carry the chain's signature. */
  download(): Promise<unknown>;
  /** Runs the downloaded code in place of this one. */
  restart(screen: RestartScreen): Promise<void>;
  /** What the service itself noted lately. */
  readLogEntries(): Promise<unknown[]>;
  /** A UUID, or null while the app runs the code that it was installed with. */
  getRunningUpdateId(): Promise<string | null>;
};

export type UpdateState = {
  isUpdateAvailable: boolean;
  isDownloading: boolean;
  /** It is downloaded and waits for a restart. */
  isUpdatePending: boolean;
};

/** What the phone shows between the old code and the new. */
export type RestartScreen = {
  backgroundColor: string;
  image: { url: string; width: number; height: number; scale: number };
  imageResizeMode: "contain";
  fade: boolean;
  spinner: { enabled: boolean };
};
