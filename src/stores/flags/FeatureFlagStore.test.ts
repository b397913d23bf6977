import { destroy, getEnv } from "mobx-state-tree";
import type { FlagKey } from "@/constants/flags/FlagKey";
import { localStorage } from "@/services/localStorage";
import { watchLog } from "@/services/logger";
import { openTestApp } from "../../../testing/openTestApp";
import type { StoreEnvironment } from "../environment";
import { initialState, RootStore } from "../RootStore";

const halalAt = (restaurantIds: unknown) => ({ restaurantIds });
const anywhere = { enabled: true, options: [], restaurantIds: null };

test.each<{ flag?: FlagKey; value: unknown; reads: unknown }>([
  { value: true, reads: true },
  { value: false, reads: false },
  { value: null, reads: false },
  { flag: "halal-alert", value: {}, reads: false },
  { flag: "halal-alert", value: halalAt([]), reads: halalAt([]) },
  { flag: "menu-item-groups", value: [], reads: false },
  // Where it is plain what is meant, it counts.
  { value: "true", reads: true },
  { value: "false", reads: false },
  { flag: "halal-alert", value: halalAt([163]), reads: halalAt(["163"]) },
  { flag: "minimum-app-version", value: { android: 23 }, reads: { android: "23" } },
  { flag: "menu-item-groups", value: [anywhere], reads: [anywhere] },
  {
    flag: "order-at-table-promotions",
    value: [{ header: "No picture yet" }],
    reads: [{ header: "No picture yet" }],
  },
  // Of another kind than the flag has.
  { value: 150, reads: false },
  { value: "yes", reads: false },
  { value: { on: true }, reads: false },
  { flag: "show-braze-hot-picks", value: "yes", reads: false },
  { flag: "halal-alert", value: ["163"], reads: false },
  { flag: "halal-alert", value: halalAt("163"), reads: false },
  { flag: "menu-item-groups", value: [{ enabled: true }], reads: false },
  { flag: "order-at-table-promotions", value: [null], reads: false },
  { flag: "LocationAlert", value: "far", reads: false },
])("$flag delivered as $value reads $reads", async ({ flag = "reorder", value, reads }) => {
  const { stores } = await openTestApp({ flags: { [flag]: value as never } });
  expect(stores.FeatureFlagStore.getFeatureFlag(flag)).toEqual(reads);
  expect(stores.FeatureFlagStore.isActive(flag)).toBe(reads !== false);
});

test("one flag of the device hides the whole set of the server", async () => {
  const { stores } = await openTestApp({ flags: { reorder: true } });
  const { FeatureFlagStore } = stores;
  expect(FeatureFlagStore.isActive("reorder")).toBe(true);

  FeatureFlagStore.set({ "nutritional-data": false });
  expect(FeatureFlagStore.isActive("reorder")).toBe(false);
});

test("a flag of the device keeps its value until another one comes for it", async () => {
  const { FeatureFlagStore } = (await openTestApp()).stores;
  FeatureFlagStore.set({ reorder: true, favourites: true });
  FeatureFlagStore.set({ reorder: false });
  FeatureFlagStore.set(undefined);
  expect(FeatureFlagStore.features).toEqual({ reorder: false, favourites: true });
});

test.each([null, false, ["163"]])("a flag of the device that is on goes off with %j", async (value) => {
  const { FeatureFlagStore } = (await openTestApp()).stores;
  FeatureFlagStore.set({ "halal-alert": { restaurantIds: ["163"] } });
  FeatureFlagStore.set({ "halal-alert": value as never });
  expect(FeatureFlagStore.isActive("halal-alert")).toBe(false);
});

const flag = (name: string, value: string) => ({ name, value, type: "json" });

test("of two flags of one name from the server the later counts", async () => {
  const { server, stores } = await openTestApp();
  const answer = { data: { launchDarklyFeatureFlags: [flag("reorder", "true"), flag("reorder", "false")] } };
  server.answerNext("launchDarklyFeatureFlags", answer);
  await expect(stores.FeatureFlagStore.loadServerSideFeatureFlags()).resolves.toEqual({ reorder: false });
  expect(stores.FeatureFlagStore.featureFlags).toEqual({ reorder: false });
});

test("an answer with the same flags leaves them as they are, so that nothing is drawn again", async () => {
  const { FeatureFlagStore } = (await openTestApp()).stores;
  const before = FeatureFlagStore.featureFlags;
  await FeatureFlagStore.loadServerSideFeatureFlags();
  expect(FeatureFlagStore.featureFlags).toBe(before);
});

test("a flag that can't be read is off and reported once, and the others count", async () => {
  const { server, stores } = await openTestApp({ flags: { reorder: true } });
  const errors: unknown[] = [];
  const stopWatching = watchLog(({ level, message }) => level === "error" && errors.push(message));
  for (const favourites of ["true", "yes", "yes"]) {
    const answer = {
      data: { launchDarklyFeatureFlags: [flag("reorder", "false"), flag("favourites", favourites)] },
    };
    server.answerNext("launchDarklyFeatureFlags", answer);
    await stores.FeatureFlagStore.loadServerSideFeatureFlags();
  }
  stopWatching();
  expect(stores.FeatureFlagStore.featureFlags).toEqual({ reorder: false, favourites: false });
  expect(errors).toEqual(["Flag favourites has a value of the wrong kind and will be set to false"]);
});

test.each([
  { what: "an answer without any flag", answer: { data: { launchDarklyFeatureFlags: [] } } },
  { what: "an error", answer: { errors: [{ message: "Down" }] } },
])("$what leaves the server's flags as they were", async ({ answer }) => {
  const { server, stores } = await openTestApp({ flags: { reorder: true } });
  server.answerNext("launchDarklyFeatureFlags", answer);
  await stores.FeatureFlagStore.loadServerSideFeatureFlags();
  expect(stores.FeatureFlagStore.isActive("reorder")).toBe(true);
});

describe("the next start", () => {
  const KEY = "/FeatureFlagStore/Flags";
  let restarted: RootStore | undefined;
  afterEach(() => restarted && destroy(restarted));

  /** Starts the app again on the same device. */
  async function restart(stores: RootStore, environment: Partial<StoreEnvironment> = {}) {
    restarted = RootStore.create(initialState, { ...getEnv<StoreEnvironment>(stores), ...environment });
    const { FeatureFlagStore } = restarted;
    await FeatureFlagStore.restoreFlags();
    return FeatureFlagStore;
  }

  test("goes by the last flags until the server answers", async () => {
    const { server, stores } = await openTestApp({ flags: { "purchase-alcohol": true } });
    const FeatureFlagStore = await restart(stores);
    expect(FeatureFlagStore.featureFlags).toEqual(stores.FeatureFlagStore.featureFlags);

    server.world.flags["purchase-alcohol"] = false;
    await FeatureFlagStore.loadServerSideFeatureFlags();
    expect(FeatureFlagStore.isActive("purchase-alcohol")).toBe(false);
    expect((await restart(stores)).isActive("purchase-alcohol")).toBe(false);
  });

  test("keeps an answer that came before the last flags were read", async () => {
    const { stores } = await openTestApp({ flags: { "purchase-alcohol": false } });
    const kept = await localStorage.getItem<object>(KEY);
    await localStorage.setItem(KEY, { ...kept, flags: { "purchase-alcohol": true } });
    await stores.FeatureFlagStore.restoreFlags();
    expect(stores.FeatureFlagStore.isActive("purchase-alcohol")).toBe(false);
  });

  test("turns off what a newer app reads as something else", async () => {
    const { stores } = await openTestApp();
    const kept = await localStorage.getItem<object>(KEY);
    await localStorage.setItem(KEY, { ...kept, flags: { reorder: true, "halal-alert": ["163"] } });
    expect((await restart(stores)).featureFlags).toEqual({ reorder: true, "halal-alert": false });
  });

  test("has no flags of another market or server", async () => {
    const { stores } = await openTestApp();
    expect((await restart(stores, { build: "nz https://api.example.com" })).hasFeatureFlags).toBe(false);
  });

  test("has no flags of a member who has left since", async () => {
    const { server, stores } = await openTestApp({ member: "mia@example.com" });
    server.answerNext("launchDarklyFeatureFlags", { errors: [{ message: "Down" }] });
    await stores.FeatureFlagStore.renewFlags();
    expect((await restart(stores)).hasFeatureFlags).toBe(false);

    await stores.FeatureFlagStore.loadServerSideFeatureFlags();
    expect((await restart(stores)).hasFeatureFlags).toBe(true);
  });
});
