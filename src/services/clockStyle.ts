/*
 * Gives the app the platform's own check for 24-hour time.
 */
import { clockStyle } from "@/platform/clockStyle";

export const getUses24HourClock = clockStyle.uses24HourClock;
