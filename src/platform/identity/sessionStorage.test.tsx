import AsyncStorage from "@react-native-async-storage/async-storage";
import { getApiClient } from "@/services/api/client";
import { Auth } from "@/services/auth";
import { openTestApp } from "../../../testing/openTestApp";

const getSessionReads = () =>
  jest
    .mocked(AsyncStorage.getItem)
    .mock.calls.map(([key]) => key)
    .filter((key) => key.startsWith("@MemoryStorage:"));

test("a member's requests read each entry of the session once at most, and a sign-out removes the tokens", async () => {
  const { stores } = await openTestApp({ member: "mia@example.com" });
  await Promise.all([stores.OfferStore.loadOffers(), stores.PastOrdersStore.loadOrders()]);
  expect(getSessionReads().length).toBeGreaterThan(0);
  expect(getSessionReads()).toEqual([...new Set(getSessionReads())]);

  await Auth.signOut();
  expect((await Auth.currentSession()).isValid()).toBe(false);
  expect((await AsyncStorage.getAllKeys()).filter((key) => key.endsWith("Token"))).toEqual([]);
});

test("a member whose session couldn't be read at first is signed in as soon as it can", async () => {
  const getItem = jest.mocked(AsyncStorage.getItem);
  const read = getItem.getMockImplementation();
  getItem.mockRejectedValue(new Error("database is locked"));
  await openTestApp({ member: "mia@example.com" });
  const whileLocked = await Auth.currentAuthenticatedUser().catch(() => undefined);
  getItem.mockImplementation(read);

  expect(whileLocked).toBeUndefined();
  await expect(Auth.currentAuthenticatedUser()).resolves.toHaveProperty("userId");
});

test("a session that has run out is renewed once, not at each request", async () => {
  await openTestApp({ member: "mia@example.com" });
  const getTokenIn = async (minutes: number) => {
    jest.setSystemTime(Date.now() + minutes * 60 * 1000);
    return (await Auth.currentSession()).getIdToken().getJwtToken();
  };
  const first = await getTokenIn(0);
  const renewed = await getTokenIn(61);
  expect(renewed).not.toBe(first);
  expect(await getTokenIn(1)).toBe(renewed);
});

test("on a full phone a member orders on after an hour, with the renewed token", async () => {
  await openTestApp({ member: "mia@example.com" });
  const full = new Error("database or disk is full");
  jest.mocked(AsyncStorage.setItem).mockRejectedValue(full);
  jest.mocked(AsyncStorage.removeItem).mockRejectedValue(full);
  const warn = jest.spyOn(console, "warn").mockImplementation();

  jest.setSystemTime(Date.now() + 61 * 60 * 1000);
  const session = await Auth.currentSession();

  expect(session.isValid()).toBe(true);
  expect(session.hasExpired()).toBe(false);
  expect((await getApiClient()).sendsAsMember).toBe(true);
  expect(warn).toHaveBeenCalledWith(expect.stringContaining("database or disk is full"));
});
