import { dayjs } from "./dayjs";
import { instantOf, wallClockAt } from "./timeZones";

test.each([
  { timezone: "Australia/Sydney", instant: "2024-10-05T15:59Z", shown: "2024-10-06 01:59" },
  { timezone: "Australia/Sydney", instant: "2024-10-05T16:00Z", shown: "2024-10-06 03:00" },
  { timezone: "Australia/Adelaide", instant: "2024-04-06T16:29Z", shown: "2024-04-07 02:59" },
  { timezone: "Australia/Adelaide", instant: "2024-04-06T16:30Z", shown: "2024-04-07 02:00" },
  { timezone: "Pacific/Chatham", instant: "2024-01-01T00:00Z", shown: "2024-01-01 13:45" },
  { timezone: 570, instant: "2024-01-01T00:00Z", shown: "2024-01-01 09:30" },
])("clocks of $timezone show $shown at $instant", ({ timezone, instant, shown }) => {
  expect(wallClockAt(instant, timezone).format("YYYY-MM-DD HH:mm")).toBe(shown);
});

test("without a zone, or with an unknown one, the clock is the device's", () => {
  const instant = Date.parse("2024-10-05T16:00Z");
  const shown = dayjs(instant).format("YYYY-MM-DD HH:mm");
  expect(wallClockAt(instant, null).format("YYYY-MM-DD HH:mm")).toBe(shown);
  expect(wallClockAt(instant, "Australia/Ardel").format("YYYY-MM-DD HH:mm")).toBe(shown);
});

test.each([
  { day: "2024-10-05", time: "11:00", instant: "2024-10-05T11:00+10:00" },
  { day: "2024-10-06", time: "01:59", instant: "2024-10-06T01:59+10:00" },
  { day: "2024-10-06", time: "11:00", instant: "2024-10-06T11:00+11:00" },
  // Skipped: the clocks go from 2 to 3.
  { day: "2024-10-06", time: "02:30", instant: "2024-10-06T03:30+11:00" },
  // Shown twice: the clocks go from 3 back to 2.
  { day: "2024-04-07", time: "02:30", instant: "2024-04-07T02:30+11:00" },
  { day: "2024-04-07", time: "03:00", instant: "2024-04-07T03:00+10:00" },
])("in Sydney, $time on $day is $instant", ({ day, time, instant }) => {
  expect(instantOf(dayjs.utc(day), time, "Australia/Sydney")).toBe(Date.parse(instant));
});
