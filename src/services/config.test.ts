/** The configuration of an app that was built with this record. */
function buildWith(record: string | object): typeof import("./config") {
  // A text goes in as it is, so that a test can also give a record that isn't JSON.
  process.env.EXPO_PUBLIC_BUILD_CONFIG = typeof record === "string" ? record : JSON.stringify(record);
  // `config.ts` keeps the first record it reads, so without a reset a second build would still
  // show the first one's settings.
  jest.resetModules();
  return require("./config");
}

/**
 * Read at load, before `buildWith` overwrites it.
 */
const buildOfThisRun = process.env.EXPO_PUBLIC_BUILD_CONFIG;
afterAll(() => {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = buildOfThisRun;
});

test("a market's settings win over the build's", () => {
  const { getConfig, getMarket } = buildWith({ DAVIRE_MARKET: "nz", CURRENCY: "AUD", API_URL: "http://api" });

  expect(getMarket()).toBe("nz");
  // The market's settings are spread over the record: "NZD" replaces "AUD", while `API_URL`, which
  // no market sets, stays.
  expect(getConfig()).toMatchObject({
    API_URL: "http://api",
    CURRENCY: "NZD",
    DEFAULT_MENU_RESTAURANT_ID: "334",
  });
});

test.each([
  { build: "no market", record: {}, market: "au" },
  { build: "an unknown market", record: { DAVIRE_MARKET: "fj" }, market: "fj" },
])("a build with $build runs without market settings", ({ record, market }) => {
  const { getConfig, getMarket } = buildWith(record);

  expect(getMarket()).toBe(market);
  // "fj" has no entry in the table, and spreading undefined adds nothing. Only `STORY_MODE` is
  // added, as a boolean.
  expect(getConfig()).toEqual({ ...record, STORY_MODE: false });
});

test.each(["", "not JSON"])("a build whose record reads %j runs on the defaults", (record) => {
  const { getConfig, getEnvironment, getIsDevelopment } = buildWith(record);

  expect(getEnvironment()).toBe("development");
  expect(getIsDevelopment()).toBe(true);
  expect(getConfig()).toEqual({ STORY_MODE: false });
});

test("only the text “true” starts the catalogue", () => {
  expect(buildWith({ STORY_MODE: "true" }).getConfig().STORY_MODE).toBe(true);
  expect(buildWith({ STORY_MODE: "yes" }).getConfig().STORY_MODE).toBe(false);
});
