/*
 * Checks when useInitialization turns true and what goes on loading after that. Fake timers stop
 * one millisecond short of a limit and then cross it, so a changed limit in the hook fails here.
 * The timers are faked after the test app has opened, and made real again where a test still waits
 * for answers. The last test looks at the restored flags instead of the time.
 */
import { act, renderHook, waitFor } from "@testing-library/react-native";
import { applySnapshot } from "mobx-state-tree";
import { braze } from "@/platform/braze";
import { openTestApp } from "../../testing/openTestApp";
import { createNavigatorRef } from "./navigatorRef";
import { useInitialization } from "./useInitialization";

test("a guest's start waits two seconds for the navigator, and then goes on without the sign-in screen", async () => {
  const { stores } = await openTestApp();
  jest.useFakeTimers();
  // Nothing fills this ref, so showSignIn gives up at 2000 ms and skips its pause of 100 ms. With
  // a navigator the start would end at another moment.
  const start = { Store: stores, navigatorRef: createNavigatorRef(), startedAt: 0 };
  const { result } = await renderHook(() => useInitialization(start));

  await act(() => jest.advanceTimersByTimeAsync(1999));
  expect(result.current).toBe(false);
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(result.current).toBe(true);
  jest.useRealTimers();
});

test("a member's start ends after eight seconds, while what hangs loads on", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const orders = server.holdNext("getOrders");
  // These three stay real so that promises and server answers move on while the clock stands
  // still.
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  const start = { Store: stores, navigatorRef: createNavigatorRef(), startedAt: 0 };
  const { result } = await renderHook(() => useInitialization(start));
  await orders.asked;

  await act(() => jest.advanceTimersByTimeAsync(7999));
  expect(result.current).toBe(false);
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(result.current).toBe(true);

  // The wait for a real answer takes real time.
  jest.useRealTimers();
  orders.release();
  // Ending the start cancels no load: the held orders still reach the store.
  await waitFor(() => expect(stores.PastOrdersStore.orders).not.toHaveLength(0));
});

test("a member's start waits three seconds for the campaigns, which show whenever they come", async () => {
  const { stores } = await openTestApp({ member: "mia@example.com" });
  const { BrazeStore, OfferStore, PastOrdersStore } = stores;
  const cards = await braze.getContentCards();
  let deliver = () => {};
  jest.spyOn(braze, "getContentCards").mockReturnValue(
    new Promise((resolve) => {
      deliver = () => resolve(cards);
    }),
  );
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  const start = { Store: stores, navigatorRef: createNavigatorRef(), startedAt: 0 };
  const { result } = await renderHook(() => useInitialization(start));
  // Lets orders and offers finish without moving the clock, which leaves the campaigns as the last
  // thing the start waits for. Their limit then runs out at 2999 + 1 ms.
  while (PastOrdersStore.loading || OfferStore.loading) await act(() => new Promise(setImmediate));
  await act(() => jest.advanceTimersByTimeAsync(2999));
  expect(result.current).toBe(false);
  await act(() => jest.advanceTimersByTimeAsync(1));
  jest.useRealTimers();
  await waitFor(() => expect(result.current).toBe(true));

  expect(BrazeStore.contentCards).toEqual({});
  deliver();
  await waitFor(() => expect(BrazeStore.contentCards).not.toEqual({}));
});

test("a start goes by the last one's flags while the server's are on their way", async () => {
  const { stores } = await openTestApp({ flags: { reorder: true } });
  const { FeatureFlagStore } = stores;
  // As it is when the app has just begun.
  applySnapshot(FeatureFlagStore, {});
  // Shows that the snapshot did empty the flags. Otherwise the wait below could pass without
  // restoreFlags.
  expect(FeatureFlagStore.isActive("reorder")).toBe(false);
  const start = { Store: stores, navigatorRef: createNavigatorRef(), startedAt: 0 };
  await renderHook(() => useInitialization(start));
  await waitFor(() => expect(FeatureFlagStore.isActive("reorder")).toBe(true));
});
