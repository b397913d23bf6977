/*
 * Sets a fake clock to chosen moments around one lunch period and checks the wording and colour of
 * the notice. A second test moves the clock on, to see that the countdown isn't restarted by a
 * rerender.
 */
import { act, render, screen } from "@testing-library/react-native";
import { DaypartWarning } from "./DaypartWarning";

const BLUE = "#277AAA";
const RED = "#A51428";

/** Each call brings a record of its own. */
const lunchNotice = () => (
  <DaypartWarning daypart={{ startTime: "11:30", endTime: "14:30" }} timezone="Australia/Sydney" />
);
/**
 * The +11:00 is Sydney's daylight saving offset on that March day, so the times in the tests are
 * Sydney's own.
 */
const setSydneyClock = (time: string) => jest.useFakeTimers({ now: new Date(`2026-03-05T${time}+11:00`) });

afterEach(() => jest.useRealTimers());

// Part minutes are dropped: 90 seconds before the start reads 1 minute, and 50 seconds reads 0.
// The rows at 14:26:00 and 14:26:01 stand either side of the switch to seconds.
test.each([
  { time: "09:00:00", color: BLUE, text: "Only available between 11:30 am – 2:30 pm" },
  { time: "11:10:00", color: BLUE, text: "Starts in 20 minutes" },
  { time: "11:28:30", color: BLUE, text: "Starts in 1 minute" },
  { time: "11:29:10", color: BLUE, text: "Starts in 0 minutes" },
  { time: "13:59:00", color: BLUE, text: "Only available between 11:30 am – 2:30 pm" },
  { time: "14:00:00", color: RED, text: "Only available for the next 30 minutes" },
  { time: "14:26:00", color: RED, text: "Only available for the next 4 minutes" },
  { time: "14:26:01", color: RED, text: "Only available for the next 03:59" },
  { time: "14:31:00", color: BLUE, text: "Only available between 11:30 am – 2:30 pm" },
])("at $time lunch reads: $text", async ({ time, color, text }) => {
  setSydneyClock(time);
  await render(lunchNotice());
  expect(screen.getByText(text)).toHaveStyle({ color });
});

test("the seconds run on undisturbed when the same hours come in a new record", async () => {
  setSydneyClock("14:28:30");
  await render(lunchNotice());
  await act(() => jest.advanceTimersByTime(600));
  // This falls 600 ms into a second. A timer begun afresh here would not tick within the next 400
  // ms, and the last check would still find 01:30.
  await screen.rerender(lunchNotice());
  expect(screen.getByText("Only available for the next 01:30")).toBeTruthy();

  await act(() => jest.advanceTimersByTime(400));
  expect(screen.getByText("Only available for the next 01:29")).toBeTruthy();
});
