import { type Dayjs, dayjs, type Instant } from "./dayjs";

/** An IANA name or a fixed offset from UTC in minutes. Nothing, or a name that the device doesn't know, stands for its own zone. */
export type TimeZone = string | number | null | undefined;

const MINUTE = 60_000;
const QUARTER_HOUR = 15 * MINUTE;
const DAY = 24 * 60 * MINUTE;

/**
 * What clocks in the zone show at an instant: for reading, formatting and counting days. It is written in UTC,
 * where no day is shorter than another, so it isn't the instant itself: `instantOf` leads back.
 */
export function wallClockAt(instant: Instant, timezone: TimeZone): Dayjs {
  const time = dayjs(instant).valueOf();
  return dayjs.utc(time + offsetAt(time, timezone) * MINUTE);
}

/**
 * The instant at which clocks in the zone show the time "HH:mm" on the day of `wallClock`. Of a time that they
 * show twice it is the first; a time that they skip counts on from the change.
 */
export function instantOf(wallClock: Dayjs, time: string, timezone: TimeZone): number {
  const [hours = 0, minutes = 0] = time.split(":").map(Number);
  const shown = wallClock.startOf("day").valueOf() + (hours * 60 + minutes) * MINUTE;
  const [offsetBefore, offsetAfter] = [offsetAt(shown - DAY, timezone), offsetAt(shown + DAY, timezone)];
  const first = shown - offsetBefore * MINUTE;
  if (offsetBefore === offsetAfter || offsetAt(first, timezone) === offsetBefore) return first;

  // The clocks change on that day.
  const second = shown - offsetAfter * MINUTE;
  return offsetAt(second, timezone) === offsetAfter ? second : first;
}

export function isKnownTimeZone(name: string): boolean {
  return getFormatter(name) !== null;
}

/** Null for a zone that the device doesn't know. */
const formatters = new Map<string, Intl.DateTimeFormat | null>();
const offsets = new Map<string, number>();

/** Minutes east of UTC. */
function offsetAt(instant: number, timezone: TimeZone): number {
  if (typeof timezone === "number") return timezone;
  const formatter = timezone ? getFormatter(timezone) : null;
  if (!formatter || Number.isNaN(instant)) return -new Date(instant).getTimezoneOffset();

  // Formatting is slow on phones, and clocks change on quarter hours only.
  const quarterHour = Math.floor(instant / QUARTER_HOUR) * QUARTER_HOUR;
  const key = `${timezone} ${quarterHour}`;
  const offset = offsets.get(key) ?? (readClock(formatter, quarterHour) - quarterHour) / MINUTE;
  offsets.set(key, offset);
  return offset;
}

/** What the formatter's clock shows, written in UTC. */
function readClock(formatter: Intl.DateTimeFormat, instant: number): number {
  const parts = formatter.formatToParts(instant);
  const read = (type: Intl.DateTimeFormatPartTypes) =>
    Number(parts.find((part) => part.type === type)?.value);
  return Date.UTC(read("year"), read("month") - 1, read("day"), read("hour"), read("minute"));
}

function getFormatter(timezone: string): Intl.DateTimeFormat | null {
  const known = formatters.get(timezone);
  if (known !== undefined) return known;

  let formatter: Intl.DateTimeFormat | null;
  try {
    formatter = new Intl.DateTimeFormat("en-US", {
      timeZone: timezone,
      hourCycle: "h23",
      year: "numeric",
      month: "numeric",
      day: "numeric",
      hour: "numeric",
      minute: "numeric",
    });
  } catch {
    formatter = null;
  }
  formatters.set(timezone, formatter);
  return formatter;
}
