import { act, renderHook } from "@testing-library/react-native";
import { formatDaypartTime, isDaypartAvailable, useDaypartCountdown } from "./daypart";

const timezone = "Australia/Sydney";
const lunch = { startTime: "11:00", endTime: "15:00" };
const night = { startTime: "22:00", endTime: "02:30" };
const closed = { minutesRemaining: null, secondsRemaining: null, isStarting: false, isActive: false };

const starting = (minutes: number, seconds: number) => ({
  ...closed,
  isStarting: true,
  minutesRemaining: minutes,
  secondsRemaining: seconds,
});
const active = (minutes: number | null, seconds: number | null) => ({
  ...closed,
  isActive: true,
  minutesRemaining: minutes,
  secondsRemaining: seconds,
});

afterEach(() => {
  jest.useRealTimers();
});

test.each([
  { daypart: lunch, time: "10:29:00", countdown: closed },
  { daypart: lunch, time: "10:29:30", countdown: starting(30, 1830) },
  { daypart: lunch, time: "10:45:10", countdown: starting(14, 890) },
  { daypart: lunch, time: "14:58:30", countdown: active(1, 90) },
  { daypart: lunch, time: "15:00:00", countdown: active(null, null) },
  { daypart: lunch, time: "15:00:01", countdown: closed },
  { daypart: night, time: "21:40:00", countdown: starting(20, 1200) },
  { daypart: night, time: "23:00:00", countdown: active(210, 12_600) },
  { daypart: night, time: "01:00:00", countdown: active(90, 5400) },
  { daypart: night, time: "02:15:00", countdown: active(15, 900) },
  { daypart: night, time: "02:30:01", countdown: closed },
  // Within one hour, a window that ends before it starts is never open.
  { daypart: { startTime: "10:30", endTime: "10:15" }, time: "10:20:00", countdown: starting(10, 600) },
  { daypart: { startTime: "10:30", endTime: "10:15" }, time: "10:40:00", countdown: closed },
])("$daypart.startTime to $daypart.endTime at $time", async ({ daypart, time, countdown }) => {
  const now = new Date(`2024-03-05T${time}+11:00`);
  jest.useFakeTimers({ now });
  const { result } = await renderHook(() => useDaypartCountdown(daypart, timezone));
  expect(result.current).toEqual(countdown);
  expect(isDaypartAvailable(daypart, now, timezone)).toBe(countdown.isActive);
});

test("a night on which the clocks go back is an hour longer", () => {
  expect(isDaypartAvailable(night, "2024-04-06T22:00+11:00", timezone)).toBe(true);
  expect(
    isDaypartAvailable({ startTime: "22:00", endTime: "04:00" }, "2024-04-07T03:59+10:00", timezone),
  ).toBe(true);
  expect(
    isDaypartAvailable({ startTime: "22:00", endTime: "04:00" }, "2024-04-07T04:01+10:00", timezone),
  ).toBe(false);
});

test("the countdown goes on by the second, and ends with the daypart", async () => {
  jest.useFakeTimers({ now: new Date("2024-03-05T10:59:58+11:00") });
  const hook = await renderHook(
    (props: { daypart?: typeof lunch; timezone: string }) =>
      useDaypartCountdown(props.daypart, props.timezone),
    { initialProps: { daypart: lunch, timezone } },
  );
  expect(hook.result.current).toEqual(starting(0, 2));
  await act(() => jest.advanceTimersByTime(2000));
  expect(hook.result.current).toEqual(active(240, 14_400));

  await hook.rerender({ daypart: lunch, timezone: "Australia/Perth" });
  expect(hook.result.current).toEqual(closed);

  await hook.rerender({ daypart: lunch, timezone });
  expect(hook.result.current.isActive).toBe(true);
  await hook.rerender({ timezone });
  await act(() => jest.advanceTimersByTime(2000));
  expect(hook.result.current).toEqual(closed);
});

test.each([
  { time: "00:00", text: "12 am" },
  { time: "07:00", text: "7 am" },
  { time: "09:05", text: "9:05 am" },
  { time: "12:30", text: "12:30 pm" },
  { time: "17:05", text: "5:05 pm" },
  { time: "24:00", text: "12 am" },
  { time: "", text: "" },
  { time: undefined, text: "" },
])("$time reads $text", ({ time, text }) => {
  expect(formatDaypartTime(time)).toBe(text);
});
