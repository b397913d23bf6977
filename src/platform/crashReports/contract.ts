/** What a crash report tells of the time before the crash. */
export type CrashReporter = {
  log(line: string): void;
  /** Adds to what was set before. */
  setAttributes(attributes: Record<string, string>): Promise<void>;
  setUserId(id: string): Promise<void>;
  /** Whether reports are sent without being asked for. */
  isCollectionEnabled(): boolean;
  checkForUnsentReports(): Promise<boolean>;
  sendUnsentReports(): void;
};
