import type { ClockStyle } from "./contract";

/** A page isn't told the setting, only what is usual in the browser's language. */
export const clockStyle: ClockStyle = {
  uses24HourClock: () => Intl.DateTimeFormat([], { hour: "numeric" }).resolvedOptions().hour12 === false,
};
