/*
 * Runs the provider and `useTimeout` on a fake clock that `pass` moves, and checks the moments
 * around the end of a wait. Readiness takes two timers in a row, and the second group tests the
 * hook by itself.
 */
import { act, renderHook } from "@testing-library/react-native";
import { useTimeout } from "@/hooks/useTimeout";
import { AppReadyProvider, useAppReady } from "./appReady";

/** In steps, so that what one timer changes can start the next. */
async function pass(ms: number): Promise<void> {
  // React renders when `act` ends. A step that ends at 1500 ms starts the 300 ms timer right
  // there, while one long step would start it too late.
  const step = Math.min(ms, 100);
  await act(() => jest.advanceTimersByTimeAsync(step));
  if (ms > step) await pass(ms - step);
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  { initializedAfter: 200, readyAfter: 1800 },
  { initializedAfter: 5000, readyAfter: 5300 },
])("started after $initializedAfter ms, the app is ready after $readyAfter ms", async (times) => {
  let isAppInitialized = false;
  const { result, rerender } = await renderHook(useAppReady, {
    wrapper: ({ children }) => (
      <AppReadyProvider isAppInitialized={isAppInitialized}>{children}</AppReadyProvider>
    ),
  });
  await pass(times.initializedAfter);
  // The wrapper reads this variable when it renders, so the provider gets the new value only with
  // the rerender.
  isAppInitialized = true;
  await rerender(undefined);

  // An early start waits for the minimum, 1500 + 300 = 1800. A late one has it behind it, 5000 +
  // 300 = 5300.
  await pass(times.readyAfter - times.initializedAfter - 1);
  expect(result.current.isAppReady).toBe(false);
  await pass(1);
  expect(result.current.isAppReady).toBe(true);
});

describe("a timeout", () => {
  async function start(delay?: number) {
    const calls: string[] = [];
    const { rerender, unmount } = await renderHook(
      ({ name, key }: { name: string; key?: number }) => useTimeout(() => calls.push(name), delay, key),
      { initialProps: { name: "first" } },
    );
    return { calls, rerender, unmount };
  }

  test("calls the newest callback, once", async () => {
    const { calls, rerender } = await start(1000);
    await pass(900);
    await rerender({ name: "second" });
    // 900 + 100 = 1000: a new callback alone doesn't restart the wait.
    await pass(100);
    expect(calls).toEqual(["second"]);
    await pass(5000);
    expect(calls).toEqual(["second"]);
  });

  test("starts again with a new key, and ends with its component", async () => {
    const { calls, rerender, unmount } = await start(1000);
    await pass(900);
    await rerender({ name: "second", key: 1 });
    // At 1800 ms the first wait would be over, but the one that the key began at 900 ms lasts
    // until 1900.
    await pass(900);
    expect(calls).toEqual([]);
    await unmount();
    await pass(5000);
    expect(calls).toEqual([]);
  });

  test.each([
    { delay: 0, calls: 1 },
    { delay: undefined, calls: 0 },
  ])("of $delay ms calls $calls times", async ({ delay, calls }) => {
    const timeout = await start(delay);
    await pass(60_000);
    expect(timeout.calls).toHaveLength(calls);
  });
});
