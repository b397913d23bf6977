import { useEffect, useState } from "react";
import { dayjs, type Instant } from "./dayjs";
import { instantOf, type TimeZone, wallClockAt } from "./timeZones";

/** A daily window in the restaurant's time, "HH:mm" to "HH:mm". */
export type Daypart = { startTime: string; endTime: string };

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Minutes before its start in which a daypart counts as starting. */
const STARTING_WITHIN = 30;

/** Start and end minute are part of the window. */
export function isDaypartAvailable(daypart: Daypart, instant: Instant, timezone?: TimeZone): boolean {
  const now = dayjs(instant).valueOf();
  const { start, end } = windowAround(now, daypart, timezone);
  return start <= now && now <= end;
}

/** "17:05" reads "5:05 pm", "07:00" just "7 am". */
export function formatDaypartTime(time: string | null | undefined): string {
  if (!time) return "";
  const [hour = 0, minute = 0] = time.split(":").map(Number);
  const minutes = minute === 0 ? "" : `:${String(minute).padStart(2, "0")}`;
  return `${hour % 12 || 12}${minutes} ${hour % 24 >= 12 ? "pm" : "am"}`;
}

export type DaypartCountdown = {
  minutesRemaining: number | null;
  secondsRemaining: number | null;
  isStarting: boolean;
  isActive: boolean;
};

const CLOSED: DaypartCountdown = {
  minutesRemaining: null,
  secondsRemaining: null,
  isStarting: false,
  isActive: false,
};

/** Follows a daypart by the second: how long until it starts, once that is near, and then how long it lasts. */
export function useDaypartCountdown(
  daypart: Partial<Daypart> | null | undefined,
  timezone?: TimeZone,
): DaypartCountdown {
  const [countdown, setCountdown] = useState(CLOSED);
  const { startTime, endTime } = daypart ?? {};

  useEffect(() => {
    if (!startTime || !endTime) {
      setCountdown(CLOSED);
      return;
    }
    const recount = () => setCountdown(countDown({ startTime, endTime }, Date.now(), timezone));
    recount();
    const timer = setInterval(recount, SECOND);
    return () => clearInterval(timer);
  }, [startTime, endTime, timezone]);

  return countdown;
}

/** Closed times give the same object each time, so that nothing is drawn again. */
function countDown(daypart: Daypart, now: number, timezone: TimeZone): DaypartCountdown {
  const { start, end } = windowAround(now, daypart, timezone);
  const isActive = start <= now && now <= end;
  const remaining = (isActive ? end : start) - now;
  const minutes = Math.floor(remaining / MINUTE);
  const seconds = Math.floor(remaining / SECOND);
  if (isActive) {
    const remains = { minutesRemaining: minutes || null, secondsRemaining: seconds || null };
    return { ...remains, isStarting: false, isActive };
  }
  const isStarting = remaining > 0 && minutes <= STARTING_WITHIN;
  return isStarting ? { minutesRemaining: minutes, secondsRemaining: seconds, isStarting, isActive } : CLOSED;
}

/** The window that is running at `now`, or else today's. */
function windowAround(now: number, daypart: Daypart, timezone: TimeZone): { start: number; end: number } {
  const today = wallClockAt(now, timezone);
  const start = instantOf(today, daypart.startTime, timezone);
  const end = instantOf(today, daypart.endTime, timezone);

  const runsPastMidnight = Number.parseInt(daypart.startTime, 10) > Number.parseInt(daypart.endTime, 10);
  if (!runsPastMidnight) return { start, end };
  return now <= end
    ? { start: instantOf(today.subtract(1, "day"), daypart.startTime, timezone), end }
    : { start, end: instantOf(today.add(1, "day"), daypart.endTime, timezone) };
}
