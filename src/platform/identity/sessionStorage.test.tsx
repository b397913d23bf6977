import AsyncStorage from "@react-native-async-storage/async-storage";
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
