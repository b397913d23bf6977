import { autorun, computed } from "mobx";
import { catchUpWithClock, minuteNow, msUntilNextMinute } from "./minuteNow";

const SECOND = 1000;
const start = Date.parse("2024-03-05T10:00:20Z");

beforeEach(() => {
  jest.useFakeTimers({ now: start });
});

afterEach(() => {
  jest.useRealTimers();
});

test("asked outside a derived value, it tells the exact time and leaves no timer", () => {
  expect(minuteNow()).toBe(start);
  expect(computed(() => minuteNow()).get()).toBe(start);
  jest.setSystemTime(start + 1);
  expect(minuteNow()).toBe(start + 1);
  expect(jest.getTimerCount()).toBe(0);
});

test("all who show the time share one timer and see each whole minute", () => {
  const seen: string[] = [];
  const show = (name: string) => autorun(() => seen.push(`${name} ${(minuteNow() - start) / SECOND}`));
  const stopFirst = show("first");
  jest.advanceTimersByTime(10 * SECOND);
  const stopSecond = show("second");
  expect(jest.getTimerCount()).toBe(1);

  jest.advanceTimersByTime(90 * SECOND);
  expect(seen).toEqual(["first 0", "second 0", "first 40", "second 40", "first 100", "second 100"]);

  stopFirst();
  expect(jest.getTimerCount()).toBe(1);
  stopSecond();
  expect(jest.getTimerCount()).toBe(0);

  jest.advanceTimersByTime(5 * SECOND);
  show("later")();
  expect(seen.at(-1)).toBe("later 105");
});

test("an app that comes back shows the time at once, and leaves no timer where nobody is shown it", () => {
  const seen: number[] = [];
  const stop = autorun(() => seen.push((minuteNow() - start) / SECOND));
  jest.setSystemTime(start + 270 * SECOND);
  catchUpWithClock();
  expect(jest.getTimerCount()).toBe(1);
  jest.advanceTimersByTime(10 * SECOND);
  stop();
  expect(seen).toEqual([0, 270, 280]);

  catchUpWithClock();
  expect(jest.getTimerCount()).toBe(0);
});

test("after the device slept, the ticks fall on whole minutes again", () => {
  const seen: number[] = [];
  const stop = autorun(() => seen.push((minuteNow() - start) / SECOND));
  // The timer for 10:01:00 fires at 10:05:30.
  jest.setSystemTime(start + 270 * SECOND);
  jest.advanceTimersByTime(40 * SECOND);
  jest.advanceTimersByTime(30 * SECOND);
  stop();
  expect(seen).toEqual([0, 310, 340]);
});

test.each([
  { now: "10:00:00.000", ms: 60_000 },
  { now: "10:00:00.001", ms: 59_999 },
  { now: "10:00:59.999", ms: 1 },
])("at $now the next minute begins in $ms ms", ({ now, ms }) => {
  jest.setSystemTime(new Date(`2024-03-05T${now}Z`));
  expect(msUntilNextMinute()).toBe(ms);
});
