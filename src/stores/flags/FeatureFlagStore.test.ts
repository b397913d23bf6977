import { openTestApp } from "../../../testing/openTestApp";

test.each([
  { value: true, isOn: true, reads: true },
  { value: false, isOn: false, reads: false },
  { value: null, isOn: false, reads: false },
  { value: 150, isOn: false, reads: false },
  { value: "", isOn: false, reads: false },
  { value: "text", isOn: true, reads: "text" },
  { value: [], isOn: false, reads: false },
  { value: {}, isOn: false, reads: false },
  { value: { restaurantIds: [] }, isOn: true, reads: { restaurantIds: [] } },
])("a flag delivered as $value reads $reads", async ({ value, isOn, reads }) => {
  const { stores } = await openTestApp({ flags: { "halal-alert": value as never } });
  expect(stores.FeatureFlagStore.isActive("halal-alert")).toBe(isOn);
  expect(stores.FeatureFlagStore.getFeatureFlag("halal-alert")).toEqual(reads);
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

const flag = (name: string, value: string) => ({ name, value, type: "json" });

test("of two flags of one name from the server the later counts", async () => {
  const { server, stores } = await openTestApp();
  const answer = { data: { launchDarklyFeatureFlags: [flag("reorder", "true"), flag("reorder", "false")] } };
  server.answerNext("launchDarklyFeatureFlags", answer);
  await expect(stores.FeatureFlagStore.loadServerSideFeatureFlags()).resolves.toEqual({ reorder: false });
  expect(stores.FeatureFlagStore.featureFlags).toEqual({ reorder: false });
});

test.each([
  {
    what: "a set with a flag that can't be read",
    answer: { data: { launchDarklyFeatureFlags: [flag("reorder", "false"), flag("favourites", "yes")] } },
  },
  { what: "an error", answer: { errors: [{ message: "Down" }] } },
])("$what leaves the server's flags as they were", async ({ answer }) => {
  const { server, stores } = await openTestApp({ flags: { reorder: true } });
  server.answerNext("launchDarklyFeatureFlags", answer);
  await stores.FeatureFlagStore.loadServerSideFeatureFlags();
  expect(stores.FeatureFlagStore.isActive("reorder")).toBe(true);
});
