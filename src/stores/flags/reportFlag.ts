import type { StoreEnvironment } from "../environment";

const reportedKeys = new Set<string>();

/** Screens ask at every draw, and flags come again and again: one line in the log is enough for each. */
export function reportFlag(
  logger: Pick<StoreEnvironment["logger"], "error">,
  key: string,
  problem: string,
): void {
  if (reportedKeys.has(key)) return;
  reportedKeys.add(key);
  logger.error(`Flag ${key} ${problem} and will be set to false`);
}
