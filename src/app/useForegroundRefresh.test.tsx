import { renderHook, waitFor } from "@testing-library/react-native";
import { when } from "mobx";
import { AppState, type AppStateStatus } from "react-native";
import { deviceLocation } from "@/platform/location";
import { openTestApp, type TestAppOptions } from "../../testing/openTestApp";
import { openTestOrder } from "../../testing/openTestOrder";
import { useForegroundRefresh } from "./useForegroundRefresh";

const now = Date.parse("2024-03-05T12:00:00+11:00");
const southbank = { latitude: -37.82, longitude: 144.96, altitude: null, accuracy: null, timestamp: now };

/** The app in the background, which was last refreshed so many milliseconds ago. */
async function openInBackground(member: TestAppOptions["member"], msSinceRefresh: number) {
  const { server, stores } = await openTestApp({ member, now: new Date(now) });
  jest.spyOn(deviceLocation, "hasPermission").mockResolvedValue(true);
  jest.spyOn(deviceLocation, "getLastKnownPosition").mockResolvedValue(southbank);
  const listen = jest.spyOn(AppState, "addEventListener");
  const lastRefreshAt = { current: now - msSinceRefresh };
  await renderHook(() => useForegroundRefresh({ Store: stores, lastRefreshAt }));
  const profiles = server.received("getProfile").length;
  return {
    lastRefreshAt,
    stores,
    change: (state: AppStateStatus) => listen.mock.lastCall?.[1](state),
    loads: () => ({
      profile: server.received("getProfile").length - profiles,
      offers: server.received("getActivatedPromoCodes").length,
      restaurants: server.received("getRestaurants").length,
    }),
  };
}

afterEach(() => jest.restoreAllMocks());

const mia = "mia@example.com";
test.each([
  { who: "a member", member: mia, ms: 60_900, loads: { profile: 0, offers: 0, restaurants: 0 } },
  { who: "a member", member: mia, ms: 61_000, loads: { profile: 1, offers: 1, restaurants: 1 } },
  { who: "a member", member: mia, ms: -3_600_000, loads: { profile: 1, offers: 1, restaurants: 1 } },
  { who: "a guest", member: undefined, ms: now, loads: { profile: 0, offers: 0, restaurants: 1 } },
] as const)("$who who comes back $ms ms after the last refresh: $loads", async ({ member, ms, loads }) => {
  const app = await openInBackground(member, ms);
  app.change("active");
  await waitFor(() => expect(app.stores.LocationStore.latitude).toBe(southbank.latitude));
  await waitFor(() => expect(app.loads()).toEqual(loads));
  expect(app.lastRefreshAt.current).toBe(loads.restaurants ? now : now - ms);
});

test("an order whose check has failed is checked again at each return", async () => {
  const { addLine, server, stores } = await openTestOrder({ now: new Date(now) });
  await stores.RestaurantStore.loadRestaurants();
  server.answerNext("ValidateOrder", { errors: [{ message: "Closed" }] });
  addLine("1000401");
  await when(() => stores.CartStore.error);

  const listen = jest.spyOn(AppState, "addEventListener");
  await renderHook(() => useForegroundRefresh({ Store: stores, lastRefreshAt: { current: now } }));
  listen.mock.lastCall?.[1]("active");
  await when(() => stores.CartStore.allowCheckout, { timeout: 5_000 });
});

test("an app that goes to the background loads nothing", async () => {
  const { change, lastRefreshAt, stores } = await openInBackground(undefined, now);
  change("background");
  expect(stores.RestaurantStore.loading).toBe(false);
  expect(lastRefreshAt.current).toBe(0);
});
