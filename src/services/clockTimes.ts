import dayjs, { type Dayjs } from "dayjs";
import customParseFormat from "dayjs/plugin/customParseFormat";
import { DATE_TIME_FORMATS } from "@/constants";

dayjs.extend(customParseFormat);

/** From `b` to `a` in whole units, rounded toward zero. */
export function timeDifference(a: Date | number, b: Date | number, unit: "seconds" | "minutes"): number {
  return dayjs(a).diff(b, unit);
}

/** A time of day as the user's device writes times. Takes an "HH:mm" text or a moment. */
export function userPreferenceTime(time: string | Date | Dayjs, uses24HourClock: boolean): string {
  const moment = typeof time === "string" ? dayjs(time, DATE_TIME_FORMATS.TIME_24_HOUR) : dayjs(time);
  return moment.format(uses24HourClock ? DATE_TIME_FORMATS.TIME_24_HOUR : DATE_TIME_FORMATS.TIME_DEFAULT);
}
