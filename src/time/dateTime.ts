import { DATE_TIME_FORMATS } from "@/constants";
import { type Dayjs, dayjs, type Instant } from "./dayjs";
import { type TimeZone, wallClockAt } from "./timeZones";

// Times of day are texts: "HH:mm" as restaurants write them, "h:mm a" as guests read them.

/** An "HH:mm" text, or a moment. */
type ClockTime = string | number | Date | Dayjs;

export function convert12To24Hour(time: string): string {
  return dayjs.utc(time, DATE_TIME_FORMATS.TIME_DEFAULT).format(DATE_TIME_FORMATS.TIME_24_HOUR);
}

/** "17:00" gives "5pm". */
export function convert24To12HourCompressed(time: string): string {
  return dayjs.utc(time, DATE_TIME_FORMATS.TIME_24_HOUR).format(DATE_TIME_FORMATS.TIME_12_HOUR);
}

export function convert24To12Hour(time: string | Dayjs): string {
  const value = typeof time === "string" ? dayjs.utc(time, DATE_TIME_FORMATS.TIME_24_HOUR) : time;
  return value.format(DATE_TIME_FORMATS.TIME_DEFAULT);
}

/** Today at an "HH:mm" time. */
export function convertTimeToMoment(time: string): Dayjs {
  return dayjs(time, DATE_TIME_FORMATS.TIME_24_HOUR);
}

function toMoment(time: ClockTime): Dayjs {
  return typeof time === "string" ? convertTimeToMoment(time) : dayjs(time);
}

export function format24Hour(value: Dayjs): string {
  return value.format(DATE_TIME_FORMATS.TIME_24_HOUR);
}

/** Today at an "HH:mm" time, as ISO 8601 text with the local offset. */
export function formatDateISO(time: string): string {
  return convertTimeToMoment(time).format("YYYY-MM-DDTHH:mm:ss.SSSZ");
}

/** From `b` to `a` in whole units, rounded toward zero. Takes moments, or "HH:mm" times of today. */
export function timeDifference(a: ClockTime, b: ClockTime, unit: "seconds" | "minutes" = "minutes"): number {
  return toMoment(a).diff(toMoment(b), unit);
}

/** A time of day as the user's device writes times. */
export function userPreferenceTime(time: ClockTime, uses24HourClock: boolean): string {
  return toMoment(time).format(
    uses24HourClock ? DATE_TIME_FORMATS.TIME_24_HOUR : DATE_TIME_FORMATS.TIME_DEFAULT,
  );
}

export function addTime(date: Instant, minutes: number): Dayjs {
  return dayjs(date).add(minutes, "minute");
}

export function getCurrentTime(): string {
  return format24Hour(dayjs());
}

/** Today's weekday. */
export function getCurrentDay(): string {
  return dayjs().format(DATE_TIME_FORMATS.TIME_FULL_DAY);
}

/** Tomorrow's weekday. */
export function getNextDay(): string {
  return dayjs().add(1, "day").format(DATE_TIME_FORMATS.TIME_FULL_DAY);
}

// Dates are shown in the given time zone, usually the restaurant's, or else in the device's.

export function formatDateString(date: Instant, timezone?: TimeZone): string {
  return wallClockAt(date, timezone).format(DATE_TIME_FORMATS.TIME_DEFAULT);
}

export function formatDateTimeStringAt(date: Instant, timezone?: TimeZone): string {
  return wallClockAt(date, timezone).format(DATE_TIME_FORMATS.TIME_DATE_TIME_AT);
}

export function formatDateTimeStringComma(date: Instant, timezone?: TimeZone): string {
  return wallClockAt(date, timezone).format(DATE_TIME_FORMATS.TIME_DATE_TIME_COMMA);
}

export function formatDayMonthDate(date: Instant, timezone?: TimeZone): string {
  return wallClockAt(date, timezone).format(DATE_TIME_FORMATS.DATE_DAY_MONTH);
}

export function formatMonthDayDate(date: Instant, timezone?: TimeZone): string {
  return wallClockAt(date, timezone).format(DATE_TIME_FORMATS.DATE_MONTH_DAY);
}

/** Rounded up. */
export function getElapsedTimeInMinutes(timestamp: number): number {
  return Math.ceil((Date.now() - timestamp) / 60_000);
}

/** Rounded up. */
export function getElapsedTimeInSeconds(timestamp: number): number {
  return Math.ceil((Date.now() - timestamp) / 1000);
}

/** Less than `span` ago. A moment far ahead, as after the clock was set back, is no more recent than one long past. */
export function isRecent(timestamp: number, span: number): boolean {
  return Math.abs(Date.now() - timestamp) < span;
}
