import { setTimeout as wait } from "node:timers/promises";
import { act, render, screen, waitFor } from "@testing-library/react-native";
import { clearTimers } from "mobx-react-lite";
import { AppState } from "react-native";
import { ORDER_STATUS } from "@/constants";
import { navigationService } from "@/navigation/navigationService";
import { braze, brazeStandIn } from "@/platform/braze/standIn";
import { network } from "@/platform/network";
import { updatesStandIn } from "@/platform/updates/index.web";
import { Auth } from "@/services/auth";
import { type LogLine, watchLog } from "@/services/logger";
import { openTestApp, type TestAppOptions } from "../../testing/openTestApp";
import { goBack } from "../../testing/steps";
import { App } from "./App";

// Jest moves these calls above the imports, so the factories have to load what they need with
// require.
jest.mock(
  "react-native-safe-area-context",
  () => require("react-native-safe-area-context/jest/mock").default,
);
// The updates mock is the same module that updatesStandIn is imported from, so what a test
// publishes there is what the app finds.
jest.mock("@/platform/bootSplash", () => require("@/platform/bootSplash/index.web"));
jest.mock("@/platform/updates", () => require("@/platform/updates/index.web"));

const DOWNLOAD_MS = 3000;

let log: LogLine[] = [];
// The callback looks up the variable at each line, so it goes on filling the new array that
// beforeEach puts there.
watchLog((line) => log.push(line));

/** What analytics got, by the event's name; each page with its address. */
const reports = (event: string) =>
  log.filter(({ message }) => message === `Analytics: ${event}`).map(({ data }) => data);
/**
 * Exactly one report is wanted: none lets the wait run out, and a second one would fail too.
 */
const startEnds = () => waitFor(() => expect(reports("App Load Speed")).toHaveLength(1));

/** Starts the app, as it is when nothing has been loaded yet. */
async function startApp(options?: TestAppOptions) {
  const app = await openTestApp(options);
  app.stores.MemberStore.clearSessionData();
  // Both spies let the real calls through and keep what they returned, which the last test needs
  // to see whether the app stopped listening.
  const appState = jest.spyOn(AppState, "addEventListener");
  const connection = jest.spyOn(network, "listen");
  return {
    ...app,
    appState,
    connection,
    // The clock is read at the call, so a test that moves the time before start moves startedAt
    // with it.
    start: () => render(<App startedAt={Date.now()} Store={app.stores} />),
    // Calls the listener that was registered last. Before start there is none, and nothing
    // happens.
    connect: (isConnected: boolean | null) => act(() => connection.mock.lastCall?.[0](isConnected)),
  };
}

beforeEach(() => {
  log = [];
});
afterEach(async () => {
  jest.restoreAllMocks();
  jest.useRealTimers();
  await updatesStandIn.withdraw();
});

test("a guest starts at the sign-in screen, with the tabs behind it", async () => {
  const { start } = await startApp();
  await start();
  await startEnds();
  expect(await screen.findByRole("header", { name: "Are you a member?" })).toBeTruthy();
  expect(reports("page").at(-1)).toEqual({ url: "Login" });

  // The sign-in screen lies on top of the tabs in the first state, so going back uncovers Home.
  await goBack();
  expect(navigationService.getCurrentRoute()).toBe("Home");
});

test("a member whose session the pool has ended meanwhile starts at the sign-in screen", async () => {
  const { server, start } = await startApp({ member: "mia@example.com" });
  // The pool forgets all sessions.
  server.reset();
  jest.setSystemTime(Date.now() + 2 * 60 * 60 * 1000);
  await start();
  expect(await screen.findByRole("header", { name: "Are you a member?" })).toBeTruthy();
});

test("a member starts at home, once all that is theirs has come, the offers last", async () => {
  const { server, start, stores } = await startApp({ member: "mia@example.com" });
  const profile = server.holdNext("getProfile");
  await start();
  // The orders show that other requests have already been answered. Without this wait, the two
  // zeros below would hold simply because nothing had happened yet.
  await waitFor(() => expect(stores.PastOrdersStore.orders).not.toHaveLength(0));
  expect(server.received("getActivatedPromoCodes")).toHaveLength(0);
  expect(reports("App Load Speed")).toHaveLength(0);

  profile.release();
  await startEnds();
  expect(stores.MemberStore.profile?.email).toBe("mia@example.com");
  expect(stores.OfferStore.offers).not.toHaveLength(0);
  await waitFor(() => expect(server.received("getPointsInDollarsSaved")).toHaveLength(1));
  const asked = [
    "getMenu",
    "getRestaurants",
    "getOrders",
    "getOffers",
    "getActivatedPromoCodes",
    "deliveryEstimate",
  ];
  expect(asked.map((name) => server.received(name).length)).toEqual(asked.map(() => 1));
  expect(server.received("getContentFromCMS")).toHaveLength(0);
  expect(navigationService.getCurrentRoute()).toBe("Home");
});

test("a member whose profile comes only at the second attempt is identified and gets their offers", async () => {
  const { server, start, stores } = await startApp({ member: "mia@example.com" });
  // Three answers are lined up for the profile: a held failure, a failure at once and a held
  // success. The start has to end while the last is still held, so it can't depend on the profile.
  const profile = server.holdNext("getProfile", { errors: [{ message: "Network Error" }] });
  server.answerNext("getProfile", { errors: [{ message: "Network Error" }] });
  const secondAttempt = server.holdNext("getProfile");
  await start();
  profile.release();
  await startEnds();

  secondAttempt.release();

  await waitFor(() => expect(stores.OfferStore.offers).not.toHaveLength(0));
  expect(reports("identify")).toHaveLength(1);
});

test("an update takes the screens away, but not while an order is being paid", async () => {
  const { start, stores } = await startApp();
  await updatesStandIn.publish();
  // The fake clock has to be there before start, or the app's timers would run on the real one.
  jest.useFakeTimers();
  await start();
  await act(() => stores.OrderStore.setStatus(ORDER_STATUS.PROCESSING));
  await act(() => jest.advanceTimersByTimeAsync(DOWNLOAD_MS));
  expect(screen.getByRole("header")).toBeTruthy();

  await act(() => stores.OrderStore.setStatus(ORDER_STATUS.NEW));
  expect(screen.queryByRole("header")).toBeNull();
  expect(screen.getByText("Updating...")).toBeTruthy();
});

test("an app that has become too old is still there for the order that is being paid", async () => {
  const { start, stores } = await startApp();
  await start();
  await startEnds();
  await act(() => {
    // The status comes first: the other way round, the app would for a moment be too old with no
    // order on its way.
    stores.OrderStore.setStatus(ORDER_STATUS.PROCESSING);
    stores.FeatureFlagStore.set({ "minimum-app-version": { android: "99.0.0" } });
  });
  expect(screen.getByRole("header", { name: "Are you a member?" })).toBeTruthy();

  await act(() => stores.OrderStore.setStatus(ORDER_STATUS.NEW));
  expect(await screen.findByText("update the app now")).toBeTruthy();
});

test.each([
  { report: true, offline: false },
  { report: false, offline: true },
  { report: null, offline: true },
])("when the device says that it is connected: $report, the app is offline: $offline", async (connection) => {
  const { connect, start, stores } = await startApp();
  await start();
  // Starting from offline makes the first row a real change; the null row shows that an unknown
  // state counts as offline.
  await connect(false);
  await connect(connection.report);
  expect(stores.ConnectivityStore.offline).toBe(connection.offline);
});

test("a closed app leaves no timer and listens to nothing", async () => {
  const { appState, connection, server, start, stores } = await startApp({ member: "mia@example.com" });
  await stores.MemberStore.loadProfile();
  // The stores live on, and would follow the clock for a restaurant that delivers.
  for (const restaurant of server.world.restaurants) restaurant.deliveryEnabled = false;
  await stores.DeliveryStore.getDeliveryEstimate();
  // Only timers set on the fake clock are counted, so the loading above is done before it.
  jest.useFakeTimers();
  const { unmount } = await start();
  await unmount();
  // Libraries tidy up for a moment, and what was asked before is still answered. The app's own timers would stay.
  for (let tries = 0; tries === 0 || (jest.getTimerCount() > 0 && tries < 50); tries++) {
    // The imported wait passes real time, in which answers arrive, and the next line fires the
    // fake timers. There is at least one round and at most 50, about 2.5 real seconds.
    clearTimers();
    await wait(50);
    await jest.advanceTimersByTimeAsync(100);
  }
  expect(jest.getTimerCount()).toBe(0);
  // The app state gives a subscription with a remove method, while the network gives the function
  // that stops it.
  expect(appState.mock.results.at(-1)?.value.remove).toHaveBeenCalled();
  expect(connection.mock.results.at(-1)?.value).toHaveBeenCalled();

  jest.useRealTimers();
  const getContentCards = jest.spyOn(braze, "getContentCards");
  // If anything still listened, the push would ask for content cards and the sign-out would reach
  // the store. The store still says signed in because nobody told it.
  brazeStandIn.receivePush();
  await Auth.signOut();
  expect(getContentCards).not.toHaveBeenCalled();
  expect(stores.MemberStore.isSignedIn).toBe(true);
});
