import { autorun } from "mobx";
import { openTestApp } from "../../../testing/openTestApp";
import { openTestOrder } from "../../../testing/openTestOrder";
import { braze, brazeStandIn } from "../../platform/braze/standIn";
import { type LogLine, watchLog } from "../../services/logger";
import type { RootStore } from "../RootStore";
import { CONTENT_CARD_MAPPINGS_AND_SCHEMAS } from "./contentCardTypes";

/** Lunchtime at Southbank. */
const noon = "2026-03-05T12:00:00+11:00";

let log: LogLine[];
let stopWatching: () => void;
beforeEach(() => {
  log = [];
  stopWatching = watchLog((line) => log.push(line));
});
afterEach(() => {
  stopWatching();
  brazeStandIn.deliver();
  jest.restoreAllMocks();
});

const linesOf = (wanted: LogLine["level"]) =>
  log.filter(({ level }) => level === wanted).map(({ message }) => message);

/** Each card is newer than the ones before it, unless it says when it was created. */
async function deliver(
  { BrazeStore }: RootStore,
  ...cards: ({ created?: number } & Record<string, unknown>)[]
) {
  brazeStandIn.deliver(
    cards.map(({ created, ...extras }, index) => ({
      id: `card-${index}`,
      created: created ?? index,
      // The service's library adds this to what the app reads.
      viewed: BrazeStore.lastLoaded > 0,
      extras: { device: "app", ...(extras as Record<string, string>) },
    })),
  );
  await BrazeStore.loadContentCards();
}

const hotPicks = { type: "hot-picks", heading: "More?", cta: "Go on", products: "1000701,9999,1000901" };

test("in development there is a good card of each type, and the server has its picture", async () => {
  const { BrazeStore } = (await openTestApp()).stores;
  await BrazeStore.loadContentCards();
  const types = Object.keys(BrazeStore.contentCards);
  expect(types.sort()).toEqual(Object.keys(CONTENT_CARD_MAPPINGS_AND_SCHEMAS).sort());
  expect(linesOf("error")).toEqual([]);

  const pictures = (await braze.getContentCards()).flatMap(
    ({ extras }) => extras.image ?? extras["top-tile-image"] ?? [],
  );
  for (const picture of pictures) expect(await fetch(picture)).toMatchObject({ ok: true, url: picture });
});

test.each([
  { device: "web", isShown: false },
  { device: "WEB", isShown: false },
  { device: "", isShown: false },
  { device: "web-app", isShown: true },
])("a card for the device '$device' is shown: $isShown", async ({ device, isShown }) => {
  const { stores } = await openTestApp();
  await deliver(stores, { ...hotPicks, heading: "Old" });
  await deliver(stores, { ...hotPicks, heading: "New", device });
  // Without any card for the app, those that it has stay.
  const card = stores.BrazeStore.getLatestContentCardExtraByType("hot-picks");
  expect(card?.heading).toBe(isShown ? "New" : "Old");
});

test("a service that never answers is given up after twenty seconds, and asked again the next time", async () => {
  const { stores } = await openTestApp();
  const { BrazeStore } = stores;
  jest.spyOn(braze, "getContentCards").mockReturnValueOnce(new Promise(() => {}));
  jest.useFakeTimers();
  const loaded = BrazeStore.loadContentCards();
  await jest.advanceTimersByTimeAsync(20_000);
  await loaded;
  expect(BrazeStore.lastLoaded).toBe(0);

  await BrazeStore.loadContentCards();
  expect(BrazeStore.lastLoaded).toBeGreaterThan(0);
});

test("the newest card of a type counts, and of two with one date the later in the list", async () => {
  const { stores } = await openTestApp();
  await deliver(
    stores,
    { ...hotPicks, heading: "A", created: 2 },
    { ...hotPicks, heading: "B", created: 2 },
    { ...hotPicks, heading: "C", created: 1 },
  );
  const cards = stores.BrazeStore.getContentCardsByTypeAndFeatureFlags("hot-picks");
  expect(cards?.map(({ extras }) => extras.heading)).toEqual(["B", "A", "C"]);
});

test("a card reports that it was seen and pressed", async () => {
  const { stores } = await openTestApp();
  await deliver(stores, { type: "perks-signed-in", heading: "Hello" }, hotPicks);
  const card = stores.BrazeStore.getLatestContentCardExtraByType("hot-picks");
  card?.brazeLogImpression();
  card?.brazeLogClick();
  expect(brazeStandIn.impressions.at(-1)).toBe("card-1");
  expect(brazeStandIn.clicks.at(-1)).toBe("card-1");
});

test("only a card that is new or another one than before counts as seen again", async () => {
  const { stores } = await openTestApp();
  const perks = { type: "perks-signed-in", heading: "Hello" };
  const getLog = (type: "hot-picks" | "perks-signed-in") =>
    stores.BrazeStore.getLatestContentCardExtraByType(type)?.brazeLogImpression;
  await deliver(stores, perks, hotPicks);
  const before = { perks: getLog("perks-signed-in"), hotPicks: getLog("hot-picks") };
  await deliver(stores, perks, { ...hotPicks, heading: "Still hungry?" });
  expect(getLog("perks-signed-in")).toBe(before.perks);
  expect(getLog("hot-picks")).not.toBe(before.hotPicks);
});

test("the same cards once more have nothing drawn again", async () => {
  const { stores } = await openTestApp();
  await deliver(stores, hotPicks);
  const before = stores.BrazeStore.contentCards;
  await deliver(stores, hotPicks);
  expect(stores.BrazeStore.contentCards).toBe(before);
});

describe("cards with products", () => {
  const cards = [
    hotPicks,
    { type: "popular-this-week", "category-header": "Hot", "fav-products": "1001314" },
  ];

  test("have those that are on the menu", async () => {
    const { stores } = await openTestOrder({ now: noon });
    await deliver(stores, ...cards);
    const { featuredProductsCard, upsellCard } = stores.BrazeStore;
    expect(upsellCard?.products.map(({ name }) => name)).toEqual(["Regular Chips", "Custard Tart"]);
    expect(upsellCard?.plus).toEqual(["1000701", "9999", "1000901"]);
    expect(featuredProductsCard).toMatchObject({ title: "Hot", favourites: [{ name: "Ardelca" }] });
  });

  test.each([
    { case: "nothing on the menu", flags: {}, changes: { products: "9999", "fav-products": "" } },
    {
      case: "their flags off",
      flags: {
        "show-braze-hot-picks": false,
        "show-braze-popular-this-week": false,
      },
      changes: {},
    },
  ])("are gone with $case", async ({ flags, changes }) => {
    const { stores } = await openTestOrder({ flags, now: noon });
    await deliver(stores, ...cards.map((card) => ({ ...card, ...changes })));
    const { featuredProductsCard, upsellCard } = stores.BrazeStore;
    expect([featuredProductsCard, upsellCard]).toEqual([null, null]);
    const hidden = "Mobile Braze card type 'show-braze-hot-picks' is not enabled";
    expect(linesOf("info").includes(hidden)).toBe("show-braze-hot-picks" in flags);
  });
});

describe("the menu's categories", () => {
  const aMenuCard = (handle: string, order: number, extras: object = {}) => ({
    type: "menu-content",
    name: `New ${handle}`,
    description: "From a card",
    "category-order": String(order),
    "category-handle": handle,
    ...extras,
  });

  test("take on what the cards say, without any flag", async () => {
    const flags = { "show-braze-menu-content": false };
    const { stores } = await openTestOrder({ flags, now: noon });
    const { BrazeStore } = stores;
    const handles = () => BrazeStore.brazeMergedCategories.map(({ handle }) => handle);
    const [first, second, third, ...others] = handles();

    await deliver(
      stores,
      aMenuCard("desserts", 7, { name: "Old" }),
      aMenuCard("desserts", 0, { products: "1000904,1000701" }),
      aMenuCard("picks", 2, { products: "1000402,9999,1000402" }),
      aMenuCard("empty", 1, { products: "9999" }),
    );
    const rest = others.filter((handle) => handle !== "desserts");
    expect(handles()).toEqual(["desserts", first, second, "picks", third, ...rest]);

    const [desserts, untouched] = BrazeStore.brazeMergedCategories;
    expect(desserts).toMatchObject({ name: "New desserts", description: "From a card" });
    expect(desserts?.products.map(({ plu }) => plu)).toEqual([
      ...["1000904", "1000701"],
      ...["1000901", "1000902", "1000903", "1000905"],
    ]);
    expect(untouched?.brazeLogClick).toBeUndefined();
    desserts?.brazeLogClick?.();
    expect(brazeStandIn.clicks.at(-1)).toBe("card-1");
  });

  const [baconBurger, chips, lager, breakfastRoll] = ["1000402", "1000701", "1001201", "1001401"];

  test.each([
    { guest: "gave their age", shown: [baconBurger, chips, lager] },
    { guest: "didn't give their age", isAdult: false, shown: [baconBurger, chips] },
    { guest: "is sold no alcohol", flags: { "purchase-alcohol": false }, shown: [baconBurger, chips] },
    { guest: "is vegan", isAdult: false, vegan: ["YES"], shown: [chips] },
  ])("and the other cards suggest only what is for a guest at noon who $guest", async (guest) => {
    const { flags, isAdult = true, shown, vegan } = guest;
    const { stores } = await openTestOrder({ flags, now: noon });
    const { BrazeStore, DietaryPreferencesStore, MenuStore } = stores;
    if (isAdult) await MenuStore.setAgeVerified("2027-01-01T00:00:00Z");
    DietaryPreferencesStore.saveDietaryPreferences({ vegan });
    const products = [baconBurger, chips, lager, breakfastRoll].join();
    await deliver(
      stores,
      aMenuCard("picks", 0, { products }),
      aMenuCard("breakfast", 0, { products }),
      { ...hotPicks, products },
      { type: "popular-this-week", "category-header": "Hot", "fav-products": products },
    );

    const { brazeMergedCategories: categories, featuredProductsCard, upsellCard } = BrazeStore;
    expect(categories.map(({ handle }) => handle)).not.toContain("breakfast");
    for (const list of [categories[0]?.products, featuredProductsCard?.favourites, upsellCard?.products]) {
      expect(list?.map(({ plu }) => plu)).toEqual(shown);
    }
  });

  test("are put together once for all who show them", async () => {
    const { stores } = await openTestOrder({ now: noon });
    await deliver(stores, aMenuCard("sides", 1));
    const stopShowing = autorun(() => stores.BrazeStore.brazeMergedCategories);
    expect(stores.BrazeStore.brazeMergedCategories).toBe(stores.BrazeStore.brazeMergedCategories);
    stopShowing();
  });
});

test.each([
  { brazeId: "hero", isOn: true, heading: "Newest" },
  { brazeId: "hero", isOn: false, heading: "Own" },
  { brazeId: null, isOn: true, heading: "Own" },
])("the block $brazeId reads $heading while its flag is $isOn", async ({ brazeId, isOn, heading }) => {
  const { stores } = await openTestApp({ flags: { "show-braze-hero": isOn } });
  await deliver(
    stores,
    { type: "hero-banner", "cms-id": "hero", heading: "Older", image: "example.com/a.png" },
    { type: "page-header-block", "cms-id": "hero", heading: "Newest" },
    { type: "page-header-block", "cms-id": "other", heading: "Other" },
  );
  const block = { brazeId, heading: "Own", colour: "red" };
  expect(stores.BrazeStore.getBrazeCmsContent(block)).toMatchObject({ heading, colour: "red" });
});

test.each([
  { plu: "1000701", name: "Regular Chips" },
  { plu: "9999", name: undefined },
])("a special offer for $plu promotes $name", async ({ plu, name }) => {
  const { stores } = await openTestOrder();
  const texts = { heading: "Today", cta: "Yes", "cta-dismiss": "No" };
  await deliver(stores, { type: "special-offer-promotion-modal", plu, ...texts });
  expect(stores.BrazeStore.specialOfferCard?.promotedProduct.name).toBe(name);
});

test("a failed load is logged and leaves the cards in place", async () => {
  const { stores } = await openTestApp();
  await deliver(stores, hotPicks);
  jest.spyOn(braze, "getContentCards").mockRejectedValue({ message: "Down", attempts: 3 });
  await stores.BrazeStore.loadContentCards();
  expect(log.at(-1)).toMatchObject({
    level: "warn",
    message: "Braze content cards could not be loaded",
    data: { message: "Down", attempts: 3 },
  });
  expect(stores.BrazeStore.getLatestContentCardExtraByType("hot-picks")).not.toBeNull();
});

test("signing out leaves nothing, not even what was on its way", async () => {
  const { stores } = await openTestOrder({ member: "mia@example.com" });
  const { BrazeStore } = stores;
  BrazeStore.setBrazeUserId("mia");
  await deliver(stores, hotPicks);
  const lateLoad = BrazeStore.loadContentCards();
  stores.clearSessionData();
  await lateLoad;
  expect(BrazeStore).toMatchObject({ brazeUserId: null, contentCards: {} });
});
