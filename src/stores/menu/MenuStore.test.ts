/*
 * Runs the menu store inside a test app against a scripted server, with the clock set by hand.
 * `openWithMenu` opens the app, waits for its first menu and for the copy on the device, and hands
 * out `restart`, which creates a second app over the same environment. Tests hold an answer back
 * to look at the store while a request is running. The requests that the server counts include the
 * one from the first opening.
 */
import { when } from "mobx";
import { destroy, getEnv } from "mobx-state-tree";
import { localStorage } from "@/services/localStorage";
import { watchLog } from "@/services/logger";
import { openTestApp } from "../../../testing/openTestApp";
import { initialState, RootStore } from "../RootStore";

const now = "2026-03-05T01:00:00Z";

let secondApp: RootStore | undefined;

afterEach(() => {
  // A store left alive could go on reacting and asking the server during the next test.
  if (secondApp) destroy(secondApp);
  secondApp = undefined;
});

/** The app with the usual menu, which the device has kept by now. */
async function openWithMenu() {
  const { server, stores } = await openTestApp({ now });
  const { MenuStore } = stores;
  await when(() => !!MenuStore.menu && !MenuStore.loading);
  // A restart before the copy is written would find nothing to restore.
  await waitFor(() => localStorage.getItem("DAVIRE_MENU_CACHE"));

  /** Starts the app again on the same device. */
  const restart = () => {
    // Sharing the environment gives both apps the same server, so `server.received` lists the
    // requests of the first app and then those of the second.
    const app = RootStore.create(initialState, getEnv(stores));
    secondApp = app;
    return app.MenuStore;
  };
  return { server, stores, MenuStore, restart };
}

async function waitFor(check: () => unknown) {
  // Waiting for `setImmediate` gives the event loop a turn between two checks, so that pending
  // work can finish.
  while (!(await check())) await new Promise(setImmediate);
}

function passMinutes(minutes: number) {
  // Counts from `now` and not from the last call: after `passMinutes(15)` it is 01:15, however
  // often it is called. Setting the time doesn't fire timers.
  jest.setSystemTime(Date.parse(now) + minutes * 60_000);
}

test("a start shows the kept menu before the server answers, and asks only for what has changed", async () => {
  const { server, MenuStore, restart } = await openWithMenu();
  const { etag, version } = MenuStore.menu ?? {};
  passMinutes(15);
  const answer = server.holdNext("getMenu");

  const restarted = restart();
  const initialized = restarted.restoreMenuCache().then(restarted.initializeMenu);
  await when(() => !!restarted.menu);
  expect(restarted.filteredMenu?.categories[0]?.products.length).toBeGreaterThan(0);
  expect(restarted.menu?.version).toBe(version);

  // This resolves while the answer is still held back, so the start doesn't wait for the server.
  // The request goes on, as `loading` shows.
  await initialized;
  expect(restarted.loading).toBe(true);
  answer.release();
  await when(() => !restarted.loading);
  expect(server.received("getMenu").map(({ ifNoneMatch }) => ifNoneMatch)).toEqual([null, etag]);
});

test("after an update of the app the kept menu is shown, and asked for whole at once", async () => {
  const { server, restart } = await openWithMenu();
  const kept = await localStorage.getItem<object>("DAVIRE_MENU_CACHE");
  await localStorage.setItem("DAVIRE_MENU_CACHE", { ...kept, appVersion: "0.9.0" });
  // After one minute the menu is still fresh, so its age can't be the reason for the request; the
  // other app version is.
  passMinutes(1);
  const answer = server.holdNext("getMenu");

  const restarted = restart();
  await restarted.restoreMenuCache().then(restarted.initializeMenu);
  await answer.asked;
  expect(restarted.menu?.categories).not.toEqual([]);
  answer.release();
  await when(() => !restarted.loading);
  expect(server.received("getMenu").map(({ ifNoneMatch }) => ifNoneMatch)).toEqual([null, null]);
});

test.each([
  {
    kept: "a menu of an older app",
    cache: { data: { id: "PICK_UP-274", categories: [{ products: ["1"] }] } },
  },
  { kept: "anything else", cache: "menu" },
])("a start with $kept in the cache takes the menu from the server", async ({ cache }) => {
  const { MenuStore, restart } = await openWithMenu();
  const { version } = MenuStore.menu ?? {};
  await localStorage.setItem("DAVIRE_MENU_CACHE", cache);
  // The version contains the time of the last change. Without the minute, a menu newly loaded
  // could have the same version as the first.
  passMinutes(1);

  const restarted = restart();
  await when(() => !!restarted.menu);
  expect(restarted.menu?.version).not.toBe(version);
});

test("a menu is asked for again 15 minutes after the last answer, whatever a daypart did to it", async () => {
  const { server, MenuStore } = await openWithMenu();
  await MenuStore.loadMenu();
  expect(server.received("getMenu")).toHaveLength(1);

  passMinutes(15);
  // `renew` moves `lastUpdated` but not `lastLoaded`, and staleness goes by the latter. The next
  // load therefore still asks. The server has nothing newer, which moves only `lastLoaded`: the
  // load after it finds a fresh menu, and the version stays.
  MenuStore.menu?.renew();
  const { version } = MenuStore.menu ?? {};
  await MenuStore.loadMenu();
  await MenuStore.loadMenu();
  expect(server.received("getMenu")).toHaveLength(2);
  expect(MenuStore.menu?.version).toBe(version);
});

test("a restaurant that the guest turns back to shows its prices of today", async () => {
  const { server, stores, MenuStore } = await openWithMenu();
  const choose = (restaurantId: string) =>
    stores.OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId });
  choose("112");
  await when(() => MenuStore.menu?.id === "PICK_UP-112" && !MenuStore.loading);
  passMinutes(15);
  choose("274");
  // Menu 274 is held already and shows at once, so waiting for its id would prove nothing. Only
  // `loading` tells when the new request has ended.
  await when(() => !MenuStore.loading);
  const asked = server.received("getMenu").filter(({ restaurantId }) => restaurantId === "274");
  expect(asked).toHaveLength(2);
});

test("an answer that the phone slept over is as old as its question", async () => {
  const { server, MenuStore } = await openWithMenu();
  const answer = server.holdNext("getMenu");
  const loaded = MenuStore.loadMenu(MenuStore.preferences, false, { force: true });
  await answer.asked;
  // The question was asked at 01:00 and the answer comes at 01:15. Had the menu taken the time of
  // arrival, it would pass as fresh for another 15 minutes.
  passMinutes(15);
  answer.release();
  await loaded;
  expect(MenuStore.menu?.isStale()).toBe(true);
});

test("loads of the same menu ask for it once, and for no other", async () => {
  const { server, MenuStore } = await openWithMenu();
  const menu = { restaurantId: "112", orderType: "DINE_IN" } as const;
  await Promise.all([MenuStore.loadMenu(menu), MenuStore.loadMenu(menu), MenuStore.loadMenu(menu)]);
  expect(MenuStore.hasMenu(menu)).toBe(true);
  expect(server.received("getMenu").map(({ orderType }) => orderType)).toEqual(["PICK_UP", "DINE_IN"]);
});

test.each([
  { answer: { errors: [{ message: "Kitchen on fire" }] }, error: "Kitchen on fire" },
  { answer: { data: { menu: null } }, error: "The answer holds no menu" },
  {
    answer: { data: { menu: { id: "PICK_UP-274", categories: [{ handle: "sides", products: [{}] }] } } },
    error: "The answer holds no menu",
  },
])("a load that fails with $error leaves the held menu as it was", async ({ answer, error }) => {
  const { server, MenuStore } = await openWithMenu();
  const { categories, version } = MenuStore.menu ?? {};
  const logged: unknown[] = [];
  const stopWatching = watchLog((line) => line.level === "error" && logged.push(line));

  passMinutes(15);
  server.answerNext("getMenu", answer);
  await MenuStore.loadMenu();
  stopWatching();
  expect(MenuStore).toMatchObject({ error: true, loading: false });
  expect(MenuStore.menu?.version).toBe(version);
  // `categories` is worked out once per record and then kept, so the same array means that the
  // record was never replaced, not even by an equal one.
  expect(MenuStore.menu?.categories).toBe(categories);
  expect(logged).toMatchObject([{ message: "Failed to load menu", data: { restaurantId: "274", error } }]);
});

test("the last menu stays until that of the chosen restaurant is there, which waits for no other", async () => {
  const { server, stores, MenuStore } = await openWithMenu();
  passMinutes(15);
  const answer = server.holdNext("getMenu");
  const refreshed = MenuStore.loadMenu();
  await answer.asked;

  stores.OrderingContextStore.updateSettings({ orderType: "DINE_IN", restaurantId: "112" });
  // The new menu is on its way, but the last active one stands in for it and no load of the new
  // one has failed, so there is no need to show a loading state.
  expect(MenuStore).toMatchObject({ loading: true, showMenuLoading: false });
  expect(MenuStore.menu?.id).toBe("PICK_UP-274");
  await when(() => MenuStore.menu?.id === "DINE_IN-112");
  expect(MenuStore.loading).toBe(false);
  // The refresh of this menu is still held back, which shows that the other menu came without
  // waiting for it.
  expect(MenuStore.defaultMenu?.isStale()).toBe(true);
  answer.release();
  await refreshed;
});

test("a fresh menu is asked for by force, and in the background nobody is kept waiting", async () => {
  const { server, MenuStore } = await openWithMenu();
  const answer = server.holdNext("getMenu");
  const loaded = MenuStore.loadMenu(MenuStore.preferences, true, { force: true });
  await answer.asked;
  expect(MenuStore.loading).toBe(false);

  // The second load joins the request that is running and brings it to the foreground. No further
  // request goes out: the two counted at the end are the first opening's and this one.
  MenuStore.loadMenu(MenuStore.preferences, false, { force: true });
  expect(MenuStore.loading).toBe(true);
  answer.release();
  await loaded;
  expect(server.received("getMenu")).toHaveLength(2);
});

test("a menu that didn't come is asked for again after a minute", async () => {
  const { server, restart } = await openWithMenu();
  const doNotFake = ["nextTick", "queueMicrotask", "setImmediate", "setTimeout"] as const;
  // Promises and `when` need the real functions listed here to go on, while timers such as
  // `setInterval` stay fake for `advanceTimersByTime`. This has to come before the restart, or the
  // new app would set its timers on the earlier clock.
  jest.useFakeTimers({ now: Date.parse(now), doNotFake: [...doNotFake] });
  const restarted = restart();
  await when(() => !!restarted.menu);
  server.answerNext("getMenu", { errors: [{ message: "Kitchen on fire" }] });
  secondApp?.OrderingContextStore.updateSettings({ orderType: "DINE_IN", restaurantId: "112" });
  await when(() => restarted.error && !restarted.loading);
  expect(restarted.menu?.id).toBe("PICK_UP-274");

  jest.advanceTimersByTime(60_000);
  await when(() => restarted.menu?.id === "DINE_IN-112");
});

test("without a restaurant there is nothing to load", async () => {
  const { MenuStore } = await openWithMenu();
  const shown = MenuStore.menu;
  MenuStore.setMenuType("catering");
  // `hasFailedToLoad` needs a failed load noted under the menu's id. With no restaurant there was
  // no request to fail, so only `error` is set and the last active menu stays.
  expect(MenuStore).toMatchObject({ error: true, hasFailedToLoad: false, loading: false });
  expect(MenuStore.menu).toBe(shown);
});

test.each([
  { expiry: "2026-03-05T01:00:01Z", isVerified: true },
  { expiry: "2026-03-05T01:00:00Z", isVerified: false },
  { expiry: "soon", isVerified: false },
])(
  "an age confirmed until $expiry still counts after a start: $isVerified",
  async ({ expiry, isVerified }) => {
    const { MenuStore, restart } = await openWithMenu();
    await MenuStore.setAgeVerified(expiry);
    // The word counts at once, whatever the expiry. That is looked at on the next start, where a
    // time equal to now has run out and one that can't be read doesn't count.
    expect(MenuStore.ageVerified).toBe(true);
    const restarted = restart();
    await restarted.restoreMenuCache();
    expect(restarted.ageVerified).toBe(isVerified);
  },
);

test("a sign-out takes back the word on the age, which was the last member's", async () => {
  const { MenuStore, restart, stores } = await openWithMenu();
  // The expiry lies far ahead, so only the sign-out can explain that the word is gone after the
  // restart.
  await MenuStore.setAgeVerified("2027-01-01T00:00:00Z");
  stores.clearSessionData();
  expect(MenuStore.ageVerified).toBe(false);
  const restarted = restart();
  await restarted.restoreMenuCache();
  expect(restarted.ageVerified).toBe(false);
});

test("the allergen document is fetched once, and again after a failure", async () => {
  const { server, MenuStore } = await openWithMenu();
  server.answerNext("getContentFromCMS", { errors: [{ message: "Not now" }] });
  await MenuStore.fetchAllergenPDF();
  expect(MenuStore.allergenPDF).toBeUndefined();

  await Promise.all([MenuStore.fetchAllergenPDF(), MenuStore.fetchAllergenPDF()]);
  await MenuStore.fetchAllergenPDF();
  expect(MenuStore.allergenPDF?.url).toMatch(/\.pdf$/);
  // Of four calls two reached the server: the one that failed, and one shared by the pair made
  // together. The last call found the document already there.
  expect(server.received("getContentFromCMS")).toEqual([{}, {}]);
});
