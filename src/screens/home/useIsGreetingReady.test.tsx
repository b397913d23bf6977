import { act, renderHook } from "@testing-library/react-native";
import { AppReadyProvider } from "@/services/appReady";
import { SplashCoverContext } from "@/services/splashCover";
import { useIsGreetingReady } from "./useIsGreetingReady";

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("the greeting comes a second after the splash, and a second after each new name", async () => {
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
  isUnderSplash = false;

  for (const name of [null, "Mia", null]) {
    await rerender(name);
    await pass(999);
    expect(result.current).toBe(false);
    await pass(1);
    expect(result.current).toBe(true);
  }
});
