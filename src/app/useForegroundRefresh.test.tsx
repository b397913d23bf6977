/*
 * Pins down what a return to the app loads again, after how long, and how it retries when requests
 * fail. The hook is mounted on real stores with a test server, and its listener is called directly
 * to play the changes between background and active. Most tests begin with an app that has loaded
 * everything, move the clock, and compare the requests counted by the server. The last ones cover
 * what a return means for an order and its confirmation.
 */
import { renderHook, waitFor } from "@testing-library/react-native";
import { when } from "mobx";
import { AppState, type AppStateStatus } from "react-native";
import { deviceLocation } from "@/platform/location";
import type { RootStore } from "@/stores/RootStore";
import { openTestApp, type TestAppOptions } from "../../testing/openTestApp";
import { openTestOrder } from "../../testing/openTestOrder";
import { useForegroundRefresh } from "./useForegroundRefresh";

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const now = Date.parse("2024-03-05T12:00:00+11:00");
const southbank = { latitude: -37.82, longitude: 144.96, altitude: null, accuracy: null, timestamp: now };

/** What a return may load, by the operation that asks for it. */
const LOADS = {
  flags: "launchDarklyFeatureFlags",
  spins: "getCompetition",
  menu: "getMenu",
  restaurants: "getRestaurants",
  profile: "getProfile",
  orders: "getOrders",
  offers: "getOffers",
  promoCodes: "getActivatedPromoCodes",
};

async function follow(stores: RootStore) {
  const listen = jest.spyOn(AppState, "addEventListener");
  await renderHook(() => useForegroundRefresh(stores));
  // Looks the listener up at each call, so it reaches the one registered last.
  return (state: AppStateStatus) => listen.mock.lastCall?.[1](state);
}

/** The app after a start that got everything. */
async function openLoaded(member: TestAppOptions["member"]) {
  const { server, stores } = await openTestApp({ member, now: new Date(now) });
  const { CompetitionStore, MenuStore, OfferStore, PastOrdersStore, RestaurantStore } = stores;
  if (member) await PastOrdersStore.loadOrders();
  const change = await follow(stores);
  // The first change to active is part of the start. It has to be over before counting begins, or
  // its requests would pass for those of the return.
  change("active");
  // The && gives the competition's time only if the restaurants have loaded at all; until then the
  // comparison fails and is tried again.
  await waitFor(() => expect(RestaurantStore.lastLoaded && CompetitionStore.lastLoaded).toBe(now));
  await when(() => !!MenuStore.lastLoaded && !MenuStore.loading);
  if (member) await waitFor(() => expect(OfferStore.lastLoaded).toBe(now));
  // The count for each operation at this point. Only requests beyond it belong to the return under
  // test.
  const asked = new Map(Object.values(LOADS).map((name) => [name, server.received(name).length]));
  // Names come out in the order of LOADS, not in the order of the requests, so expected lists must
  // keep that order too: seldom before members.
  const findLoads = () =>
    Object.entries(LOADS).flatMap(([load, name]) =>
      server.received(name).length > (asked.get(name) ?? 0) ? load : [],
    );
  return { change, findLoads, server, stores };
}

afterEach(() => jest.restoreAllMocks());

const mia = "mia@example.com";
const seldom = ["menu", "restaurants"];
const members = ["profile", "orders", "offers", "promoCodes"];
// The rows sit on the limits: 60.9 seconds load nothing, 61 load all but the menu and the
// restaurants, and 15 minutes load those as well. A clock set back by an hour makes everything
// count as old. A guest gets nothing that belongs to a member.
test.each([
  { who: "a member", member: mia, ms: 60.9 * SECOND, loads: [] },
  { who: "a member", member: mia, ms: 61 * SECOND, loads: ["flags", "spins", ...members] },
  { who: "a member", member: mia, ms: -60 * MINUTE, loads: ["flags", "spins", ...seldom, ...members] },
  { who: "a guest", member: undefined, ms: 15 * MINUTE, loads: ["flags", "spins", ...seldom] },
] as const)("$who who comes back after $ms ms loads $loads", async ({ ms, loads, member }) => {
  const { change, findLoads, stores } = await openLoaded(member);
  jest.spyOn(deviceLocation, "hasPermission").mockResolvedValue(true);
  jest.spyOn(deviceLocation, "getLastKnownPosition").mockResolvedValue(southbank);
  change("background");
  jest.setSystemTime(now + ms);
  change("active");
  // Waits for the position first, as a sign that the return has been dealt with. Where no loads
  // are expected, the next line would otherwise pass before anything could have happened.
  await waitFor(() => expect(stores.LocationStore.latitude).toBe(southbank.latitude));
  await waitFor(() => expect(findLoads()).toEqual(loads));
});

test("a return asks for the profile, though something else about the member is still on its way", async () => {
  const { change, findLoads, server, stores } = await openLoaded(mia);
  // Holds the answer back so that the member store is still busy when the app returns.
  const saved = server.holdNext("getPointsInDollarsSaved");
  stores.MemberStore.loadPointsInDollarsSaved();
  // Only when the server has the request is it truly on its way.
  await saved.asked;
  jest.setSystemTime(now + 61 * SECOND);
  change("active");
  await waitFor(() => expect(findLoads()).toContain("profile"));
  saved.release();
});

test("while there is no connection one thing is asked for at a time, and all of it once there is", async () => {
  const { change, findLoads } = await openLoaded(mia);
  // The clock starts a quarter of an hour on, so that everything is due. What isn't faked lets
  // promises and answers go on between the timers.
  jest.useFakeTimers({
    now: now + 15 * MINUTE,
    doNotFake: ["nextTick", "queueMicrotask", "setImmediate"],
  });
  // Takes the chance out of the delays, so that the seconds below are exact.
  jest.spyOn(Math, "random").mockReturnValue(0);
  const requests: number[] = [];
  const fetch = jest.spyOn(globalThis, "fetch").mockImplementation(async () => {
    // Whole seconds since the return, which is 15 minutes after now. A repeat after half a second
    // is rounded up to 1.
    requests.push(Math.round((Date.now() - now) / SECOND) - 15 * 60);
    throw new TypeError("Network request failed");
  });
  change("active");
  await jest.advanceTimersByTimeAsync(45 * SECOND);
  // The client repeats only the first question by itself, half a second later.
  expect(requests).toEqual([0, 1, 4, 10, 22]);

  fetch.mockRestore();
  // The gaps before were 3, 6 and 12 seconds, each double the last, so the next try comes about 24
  // after second 22. That is just past the 45 already played, and these 24 seconds reach it.
  await jest.advanceTimersByTimeAsync(24 * SECOND);
  jest.useRealTimers();
  await waitFor(() => expect(findLoads()).toEqual(["flags", "spins", ...seldom, ...members]));
});

test("while one thing never comes, it alone is asked for again", async () => {
  const { change, server } = await openLoaded(mia);
  jest.useFakeTimers({
    now: now + 5 * MINUTE,
    doNotFake: ["nextTick", "queueMicrotask", "setImmediate"],
  });
  const before = {
    profile: server.received(LOADS.profile).length,
    flags: server.received(LOADS.flags).length,
  };
  const send = globalThis.fetch;
  let spinTries = 0;
  jest.spyOn(globalThis, "fetch").mockImplementation(async (...request) => {
    // Fails only the requests for the competition and lets the others through to the test server.
    if (!String(request[1]?.body).includes(LOADS.spins)) return send(...request);
    spinTries += 1;
    throw new TypeError("Network request failed");
  });
  change("active");
  // Four minutes go by second by second. The 20 turns before each step let answers arrive while
  // the clock stands still, so that a request which does succeed isn't taken for a slow one.
  for (let second = 0; second < 240; second++) {
    for (let turn = 0; turn < 20; turn++) await new Promise(setImmediate);
    await jest.advanceTimersByTimeAsync(SECOND);
  }
  expect(spinTries).toBeGreaterThan(10);
  // Exactly one more each: what has come isn't asked for again along with what hasn't.
  expect(server.received(LOADS.profile)).toHaveLength(before.profile + 1);
  expect(server.received(LOADS.flags)).toHaveLength(before.flags + 1);
});

test.each([
  { order: "one whose check has failed", isRefused: true, ms: 0 },
  { order: "any", isRefused: false, ms: 61 * SECOND },
])("after $ms ms away an order is checked again: $order", async ({ isRefused, ms }) => {
  const { addLine, server, stores } = await openTestOrder({ now: new Date(now) });
  await stores.RestaurantStore.loadRestaurants();
  // Has to be in place before the line is added, because adding it sets off the check.
  if (isRefused) server.answerNext("ValidateOrder", { errors: [{ message: "Closed" }] });
  addLine("1000401");
  // Compares the count and the loading state together. The count alone would be right while the
  // answer is still on its way.
  const checkEnds = (count: number) =>
    waitFor(() =>
      expect([server.received("ValidateOrder").length, stores.CartStore.loading]).toEqual([count, false]),
    );
  await checkEnds(1);
  expect(stores.CartStore.allowCheckout).toBe(!isRefused);

  const change = await follow(stores);
  // A refused order is checked again even with no time gone by, whereas one that passed needs 61
  // seconds.
  jest.setSystemTime(now + ms);
  change("active");
  await checkEnds(2);
  expect(stores.CartStore.allowCheckout).toBe(true);
});

test("whoever looks in again can order as soon as the restaurant takes orders again", async () => {
  const { addLine, server, stores } = await openTestOrder({ now: new Date(now) });
  const restaurant = server.world.restaurants.find(({ id }) => id === "274")!;
  restaurant.orderingEnabled = false;
  // Loads the restaurant while it takes no orders, so the app knows the old state and only the
  // return can correct it.
  await stores.RestaurantStore.loadRestaurants();
  addLine("1000401");
  expect(stores.OrderStore.allErrors).toMatchObject([{ id: "restaurant-status" }]);

  restaurant.orderingEnabled = true;
  const change = await follow(stores);
  jest.setSystemTime(now + 2 * MINUTE);
  change("active");
  // Rejects after ten seconds, so a return that changes nothing fails the test instead of hanging
  // it.
  await when(() => stores.CartStore.allowCheckout, { timeout: 10 * SECOND });
});

test("an app that goes to the background loads nothing", async () => {
  const { change, findLoads } = await openLoaded(undefined);
  // An hour is long enough for everything to be due, so only the change to background can be what
  // holds the requests back.
  jest.setSystemTime(now + 60 * MINUTE);
  change("background");
  await new Promise(setImmediate);
  expect(findLoads()).toEqual([]);
});

test("whoever leaves the app has read the confirmation in front, but not one that comes while they are away", async () => {
  const { stores } = await openTestApp();
  const { OrderStore } = stores;
  const change = await follow(stores);
  OrderStore.finishOrder();
  change("background");
  // It still shows the order, but no message waits for it.
  expect(OrderStore).toMatchObject({ isBeingConfirmed: true, needsScreen: false });

  OrderStore.closeConfirmation();
  // The second order is still being processed when the app leaves, so there is no confirmation yet
  // that could count as read.
  OrderStore.setStatus("PROCESSING");
  change("background");
  OrderStore.finishOrder();
  change("active");
  // Coming back must not mark it as read either, since the customer hasn't seen it.
  expect(OrderStore.needsScreen).toBe(true);
});
