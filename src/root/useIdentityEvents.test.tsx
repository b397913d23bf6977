/*
 * Checks what happens to the stores under `useIdentityEvents` when someone signs out or fails to
 * sign in. Each test opens the app, mounts the hook on its stores and then acts through the
 * sign-in services.
 */
import { renderHook, waitFor } from "@testing-library/react-native";
import { openTestApp } from "../../testing/openTestApp";
import { Auth } from "../services/auth";
import { useIdentityEvents } from "./useIdentityEvents";

test("a member who leaves before their profile has come leaves nothing behind", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { MemberStore, PastOrdersStore } = stores;
  MemberStore.clearSessionData();
  // Holds the profile back for 200 ms, so that the sign-out can overtake it.
  server.answerNext("getProfile", { delay: 200 });
  await renderHook(() => useIdentityEvents({ Store: stores, lastRefreshAt: { current: 0 } }));
  await PastOrdersStore.loadOrders();
  // Without orders at this point, their absence after the sign-out would prove nothing.
  expect(PastOrdersStore.orders).not.toHaveLength(0);

  await Auth.signOut();
  await waitFor(() => expect(PastOrdersStore.orders).toHaveLength(0));
  // 300 ms outlast the delay of 200 ms, so a late profile has had its chance to bring the member
  // back.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(MemberStore.isSignedIn).toBe(false);
});

test("a guest who mistypes their password keeps their order", async () => {
  const { stores } = await openTestApp();
  await renderHook(() => useIdentityEvents({ Store: stores, lastRefreshAt: { current: 0 } }));
  stores.OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" });
  const signIn = stores.AuthStore.signIn({ email: "mia@example.com", password: "wrong" });
  // The failure has to be complete before the restaurant is looked at, as a reset could come with
  // it.
  await expect(signIn).rejects.toThrow();
  expect(stores.OrderingContextStore.restaurantId).toBe("274");
});
