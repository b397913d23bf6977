import { act, renderHook } from "@testing-library/react-native";
import { openTestApp } from "../../testing/openTestApp";
import { createNavigatorRef } from "./navigatorRef";
import { useInitialization } from "./useInitialization";

test("a guest's start waits two seconds for the navigator, and then goes on without the sign-in screen", async () => {
  const { stores } = await openTestApp();
  jest.useFakeTimers();
  const start = { Store: stores, navigatorRef: createNavigatorRef(), startedAt: 0 };
  const { result } = await renderHook(() => useInitialization(start));

  await act(() => jest.advanceTimersByTimeAsync(1999));
  expect(result.current).toBe(false);
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(result.current).toBe(true);
  jest.useRealTimers();
});
