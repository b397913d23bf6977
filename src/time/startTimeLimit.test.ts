import { startTimeLimit } from "./startTimeLimit";

const start = Date.parse("2024-03-05T10:00:00Z");

beforeEach(() => {
  jest.useFakeTimers({ now: start });
});
afterEach(() => {
  jest.useRealTimers();
});

test("a limit ends on time, unless it is stopped", () => {
  const end = jest.fn();
  startTimeLimit(end, 30_000);
  startTimeLimit(end, 30_000)();
  jest.advanceTimersByTime(29_999);
  expect(end).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(end).toHaveBeenCalledTimes(1);
  expect(jest.getTimerCount()).toBe(0);
});

test("a phone that slept over the limit hears first what came meanwhile", () => {
  const end = jest.fn();
  const stop = startTimeLimit(end, 30_000);
  startTimeLimit(end, 30_000);
  jest.setSystemTime(start + 600_000);
  jest.advanceTimersByTime(30_000);
  expect(end).not.toHaveBeenCalled();
  stop();
  jest.advanceTimersByTime(3_000);
  expect(end).toHaveBeenCalledTimes(1);
});
