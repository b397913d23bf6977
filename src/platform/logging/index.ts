import type { DevelopmentConsole } from "./contract";

export const developmentConsole: DevelopmentConsole = console;

/** From now on nobody prints anything, libraries neither: anybody with a cable can read a phone's log. */
export function silenceConsole(): void {
  for (const level of ["debug", "error", "info", "log", "trace", "warn"] as const) console[level] = () => {};
}
