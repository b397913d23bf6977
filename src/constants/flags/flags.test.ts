/*
 * Checks the flag lists against their own yup schemas, in both directions. One test walks through
 * each list and validates every variant, while two tables of cases start from a sample campaign or
 * tile, change a field or two and expect the schema to accept or refuse the result. All of them go
 * through problemOf, which turns a validation into either undefined or the text of the failure.
 */
import type { ISchema } from "yup";
import { apiFlagsData } from "./apiFlagsData";
import type { FlagDefinition } from "./defineFlags";
import { mobileFlagsData } from "./mobileFlagsData";
import { webFlagsData } from "./webFlagsData";

const lists = { webFlagsData, mobileFlagsData, apiFlagsData };

test("every variant of the catalogue is a value that its own schema takes", async () => {
  // Failures are gathered and compared once at the end, so a single run names every bad variant
  // with its list and key.
  const refused: string[] = [];
  for (const [list, flags] of Object.entries(lists)) {
    // Taking `schema` out of the definition runs its getter, so this loop also builds each schema
    // once and would show a factory that throws.
    for (const [key, { schema, variants }] of Object.entries<FlagDefinition>(flags)) {
      for (const { description, value } of variants) {
        const problem = await problemOf(schema, value);
        if (problem) refused.push(`${list} "${key}", variant "${description}": ${problem}`);
      }
    }
  }
  expect(refused).toEqual([]);
});

const campaigns = apiFlagsData["menu-free-items"];
/**
 * Index 1 skips the empty off variant. Were the variants reordered, `campaign` could become
 * undefined, and spreading that gives an object without the required fields.
 */
const campaign = campaigns.variants[1]?.value[0];
const appTiles = mobileFlagsData["order-at-table-promotions"];
const webTiles = webFlagsData["order-at-table-promotions"];
/**
 * The app's tile also serves the website's case. There only `buttonLink` is replaced, since "Menu"
 * is a tab name that the website's schema would refuse.
 */
const tile = appTiles.variants[1]?.value[0];

// The case without a window passes because innerRecord defaults to undefined. A plain object
// schema would fill in an empty record, whose missing `start` would then fail as required.
test.each([
  {
    what: "a campaign for restaurants named by texts and numbers",
    flag: campaigns,
    value: [{ ...campaign, storeIds: ["42", 87] }],
  },
  {
    what: "a campaign without a window",
    flag: campaigns,
    value: [{ ...campaign, storeTimeRange: undefined }],
  },
  { what: "a text width in percent", flag: appTiles, value: [{ ...tile, textWidth: "60%" }] },
  { what: "a site path on the website", flag: webTiles, value: [{ ...tile, buttonLink: "/menu" }] },
])("the flag service may hold $what", async ({ flag, value }) => {
  expect(await problemOf(flag.schema, value)).toBeUndefined();
});

/**
 * These two texts repeat the schemas' messages word for word, so rewording one there breaks the
 * cases here.
 */
const noLocationAlert = "Must be false or an object with distance thresholds";
const notOneTrigger = "exactly one of minCentsCriteria or minPluQtyCriteria must be set";

// Limits are tried just outside their range: 0 and 101 for 1 to 100, "24:00" for hours that end at
// 23.
test.each([
  {
    flag: campaigns,
    value: [{ ...campaign, minPluQtyCriteria: { pluCode: "1", qty: 1 } }],
    problem: notOneTrigger,
  },
  { flag: campaigns, value: [{ ...campaign, minCentsCriteria: null }], problem: notOneTrigger },
  {
    flag: campaigns,
    value: [{ ...campaign, minCentsCriteria: null, minPluQtyCriteria: { pluCode: "1" } }],
    problem: "minPluQtyCriteria must be null or { pluCode, qty }",
  },
  {
    flag: campaigns,
    value: [{ ...campaign, storeIds: "some" }],
    problem: 'storeIds must be "all" or an array of store IDs (strings or numbers)',
  },
  {
    flag: campaigns,
    value: [{ ...campaign, storeTimeRange: { start: "24:00", end: "23:59" } }],
    problem: "start must be HH:MM",
  },
  {
    flag: campaigns,
    value: [{ ...campaign, offer: undefined }],
    problem: "[0].offer is a required field",
  },
  { flag: webFlagsData.LocationAlert, value: true, problem: noLocationAlert },
  { flag: webFlagsData.LocationAlert, value: { pickup: 0 }, problem: noLocationAlert },
  {
    flag: appTiles,
    value: [{ ...tile, textWidth: "60" }],
    problem: "Only numeric characters and percetange are allowed.",
  },
  {
    flag: appTiles,
    value: [{ ...tile, buttonLink: "/menu" }],
    problem: "[0].buttonLink must be a valid URL",
  },
  {
    flag: apiFlagsData["past-orders-limit"],
    value: { limit: 0 },
    problem: "limit must be greater than or equal to 1",
  },
  {
    flag: apiFlagsData["past-orders-limit"],
    value: { limit: 101 },
    problem: "limit must be less than or equal to 100",
  },
])("$flag.launchDarklyKey: $problem", async ({ flag, value, problem }) => {
  // The whole text has to match. Messages that yup words itself carry the path, as in "[0].offer",
  // while the custom ones don't.
  expect(await problemOf(flag.schema, value)).toBe(problem);
});

async function problemOf(schema: ISchema<unknown>, value: unknown): Promise<string | undefined> {
  try {
    // The await keeps a rejection inside the try. Validation also casts first, so a number where a
    // text is expected can pass.
    await schema.validate(value);
  } catch (error) {
    return (error as Error).message;
  }
}
