import * as dateTime from "./dateTime";
import { dayjs } from "./dayjs";

// In the time of the device.
const now = new Date(2024, 2, 5, 18, 30);

beforeEach(() => {
  jest.useFakeTimers({ now });
});

afterEach(() => {
  jest.useRealTimers();
});

test.each([
  { time24: "00:00", time12: "12:00 am" },
  { time24: "00:15", time12: "12:15 am" },
  { time24: "12:00", time12: "12:00 pm" },
  { time24: "21:05", time12: "9:05 pm" },
])("$time24 is $time12", ({ time24, time12 }) => {
  expect(dateTime.convert24To12Hour(time24)).toBe(time12);
  expect(dateTime.convert24To12Hour(dateTime.convertTimeToMoment(time24))).toBe(time12);
  expect(dateTime.convert12To24Hour(time12)).toBe(time24);
});

test("dates are shown as the app writes them", () => {
  expect(dateTime.formatDateString(now)).toBe("6:30 pm");
  expect(dateTime.formatDateTimeStringAt(now.getTime())).toBe("5 Mar 2024 at 6:30 pm");
  expect(dateTime.formatDateTimeStringComma(now.toISOString())).toBe("5 Mar 2024, 6:30 pm");
  expect(dateTime.formatDayMonthDate(dayjs(now))).toBe("5 Mar");
  expect(dateTime.formatMonthDayDate(now)).toBe("March 5");
  expect(dateTime.formatDateTimeStringAt("2024-03-05T13:00Z", "Pacific/Auckland")).toBe(
    "6 Mar 2024 at 2:00 am",
  );
  expect(dateTime.formatDateString("soon")).toBe("Invalid Date");
});

test("today and its times follow the device", () => {
  expect(dateTime.getCurrentTime()).toBe("18:30");
  expect(dateTime.getCurrentDay()).toBe("Tuesday");
  expect(dateTime.getNextDay()).toBe("Wednesday");
  expect(dateTime.formatDateISO("18:30")).toMatch(/^2024-03-05T18:30:00\.000[+-]\d\d:\d\d$/);
  expect(Date.parse(dateTime.formatDateISO("18:30"))).toBe(now.getTime());
  expect(dateTime.timeDifference("10:00", "11:30")).toBe(-90);
  expect(dateTime.timeDifference(now.getTime() + 61_900, now, "seconds")).toBe(61);
  expect(dateTime.addTime(now, 45).toDate()).toEqual(new Date(2024, 2, 5, 19, 15));
});

test("a time is written as the device writes times", () => {
  expect(dateTime.userPreferenceTime(now, true)).toBe("18:30");
  expect(dateTime.userPreferenceTime("18:30", false)).toBe("6:30 pm");
});

test.each([
  { elapsed: 0, minutes: 0, seconds: 0 },
  { elapsed: 1, minutes: 1, seconds: 1 },
  { elapsed: 1_500, minutes: 1, seconds: 2 },
  { elapsed: 60_001, minutes: 2, seconds: 61 },
])("$elapsed ms count as $minutes min or $seconds s", ({ elapsed, minutes, seconds }) => {
  expect(dateTime.getElapsedTimeInMinutes(now.getTime() - elapsed)).toBe(minutes);
  expect(dateTime.getElapsedTimeInSeconds(now.getTime() - elapsed)).toBe(seconds);
});

test("the compressed form of a time has its hour only", () => {
  expect(["17:00", "00:30"].map(dateTime.convert24To12HourCompressed)).toEqual(["5pm", "12am"]);
});
