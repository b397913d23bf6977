import { act, renderHook } from "@testing-library/react-native";
import { AppReadyProvider } from "@/services/appReady";
import { SplashCoverContext } from "@/services/splashCover";
import { useIsGreetingReady } from "./useIsGreetingReady";

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  { comes: "under the splash", name: "Mia" },
  { comes: "as it goes", name: null },
])(
  "with a name that comes $comes the greeting stands at once, and with one that changes in sight after a second",
  async ({ name: coveredName }) => {
    let isUnderSplash = true;
    const { result, rerender } = await renderHook<boolean, string | null>(useIsGreetingReady, {
      initialProps: null,
      wrapper: ({ children }) => (
        <AppReadyProvider isAppInitialized>
          <SplashCoverContext value={isUnderSplash}>{children}</SplashCoverContext>
        </AppReadyProvider>
      ),
    });
    for (const ms of [1500, 300, 5000]) await pass(ms);
    await rerender(coveredName);
    await pass(0);
    expect(result.current).toBe(false);
    isUnderSplash = false;
    await rerender("Mia");
    await pass(0);
    expect(result.current).toBe(true);

    for (const name of [null, "Mia"]) {
      await rerender(name);
      await pass(999);
      expect(result.current).toBe(false);
      await pass(1);
      expect(result.current).toBe(true);
    }
  },
);
