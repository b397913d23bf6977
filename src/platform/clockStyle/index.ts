/*
 * Asks the device's first calendar anew at each call; where the setting is null, the 12-hour clock
 * is assumed.
 */
import { getCalendars } from "expo-localization";
import type { ClockStyle } from "./contract";

export const clockStyle: ClockStyle = {
  uses24HourClock: () => getCalendars()[0].uses24hourClock ?? false,
};
