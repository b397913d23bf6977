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

test.each([
  {
    what: "of two flags of one name the later",
    answer: { data: { launchDarklyFeatureFlags: [flag("reorder", "true"), flag("reorder", "false")] } },
    flags: { reorder: false },
  },
  {
    what: "nothing of a set with a flag that can't be read",
    answer: { data: { launchDarklyFeatureFlags: [flag("reorder", "true"), flag("favourites", "yes")] } },
    flags: {},
  },
  { what: "nothing of an error", answer: { errors: [{ message: "Down" }] }, flags: {} },
])("the server's set holds $what", async ({ answer, flags }) => {
  const { server, stores } = await openTestApp();
  server.answerNext("launchDarklyFeatureFlags", answer);
  await expect(stores.FeatureFlagStore.loadServerSideFeatureFlags()).resolves.toEqual(flags);
  expect(stores.FeatureFlagStore.featureFlags).toEqual(flags);
});
