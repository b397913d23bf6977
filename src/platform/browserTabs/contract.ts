/** The tabs of one browser each run the app, and share what the device keeps. A phone runs it once. */
export type BrowserTabs = {
  /** Until this tab closes or reloads. */
  claim(name: string): void;
  isClaimed(name: string): Promise<boolean>;
};
