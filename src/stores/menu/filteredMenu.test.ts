import { autorun } from "mobx";
import { aMenuRecord, aProductRecord } from "../../../testing/builders/menu";
import { aRestaurantRecord } from "../../../testing/builders/restaurants";
import { openTestApp } from "../../../testing/openTestApp";
import type { RootStore } from "../RootStore";
import type { ProductSuitability } from "./suitability";

const flags = { "build-your-own-category": true, "dietary-preferences": true, "purchase-alcohol": true };

type Situation = {
  orderType?: "PICK_UP" | "DINE_IN" | "CATERING";
  state?: "VIC" | "WA";
  /** At the restaurant. */
  clock?: string;
  /** When a scheduled pick-up is due. */
  time?: string;
  flags?: Partial<typeof flags>;
};

/** A restaurant whose menu has special categories, and breakfast until 10:30. */
async function openMenu({ orderType, state = "VIC", clock = "09:30", time, ...situation }: Situation = {}) {
  const { stores } = await openTestApp({
    now: `2026-03-05T${clock}:00+11:00`,
    flags: { ...flags, ...situation.flags },
  });
  const categories = ["byo", "alcohol", "Drinks", "breakfast"].map((handle) => ({
    handle,
    name: handle,
    daypart: handle === "breakfast" ? { startTime: "06:00", endTime: "10:30" } : null,
    products: [
      aProduct(`${handle}-1`, { vegan: { range: [0, 0.5] } }),
      aProduct(`${handle}-2`, { vegan: { range: [0] } }),
      aProduct(`${handle}-3`, {}),
    ],
  }));
  const restaurant = aRestaurantRecord({ id: "112" });
  stores.RestaurantStore.addRestaurant({ ...restaurant, address: { ...restaurant.address, state } });
  stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ id: "PICK_UP-274", categories }));
  if (orderType) {
    stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ id: `${orderType}-112`, categories }));
    const schedule = time ? "SCHEDULED" : "ASAP";
    stores.OrderingContextStore.updateSettings({ orderType, restaurantId: "112", schedule, time });
  }
  return stores;
}

const aProduct = (id: string, suitability: ProductSuitability) => aProductRecord({ id, suitability });

const handles = ({ MenuStore }: RootStore) =>
  MenuStore.filteredMenu?.categories.map((category) => category.handle);

test.each<{ why: string; situation: Situation; shown: string[] }>([
  { why: "no order yet", situation: {}, shown: ["byo", "alcohol", "Drinks"] },
  {
    why: "during breakfast",
    situation: { orderType: "DINE_IN" },
    shown: ["byo", "alcohol", "Drinks", "breakfast"],
  },
  {
    why: "a pick-up after breakfast",
    situation: { orderType: "PICK_UP", time: "2026-03-05T10:45:00+11:00" },
    shown: ["byo", "alcohol", "Drinks"],
  },
  {
    why: "catering, whenever it is",
    situation: { orderType: "CATERING", clock: "10:45" },
    shown: ["byo", "alcohol", "Drinks", "breakfast"],
  },
  {
    why: "no alcohol to take away in WA",
    situation: { orderType: "PICK_UP", state: "WA" },
    shown: ["byo", "Drinks", "breakfast"],
  },
  {
    why: "alcohol at a table in WA",
    situation: { orderType: "DINE_IN", state: "WA" },
    shown: ["byo", "alcohol", "Drinks", "breakfast"],
  },
  {
    why: "flags off",
    situation: {
      orderType: "DINE_IN",
      flags: { "purchase-alcohol": false, "build-your-own-category": false },
    },
    shown: ["Drinks", "breakfast"],
  },
])("$why: the menu shows $shown", async ({ situation, shown }) => {
  expect(handles(await openMenu(situation))).toEqual(shown);
});

test("a dietary preference leaves what suits it, and every drink", async () => {
  const { DietaryPreferencesStore, FeatureFlagStore, MenuStore } = await openMenu();
  const ids = () => MenuStore.filteredMenu?.categories.map(({ products }) => products.map(({ id }) => id));
  DietaryPreferencesStore.saveDietaryPreferences({ vegan: "YES" });
  expect(ids()).toEqual([["byo-1"], ["alcohol-1"], ["Drinks-1", "Drinks-2", "Drinks-3"]]);

  FeatureFlagStore.setServerSideFeatureFlags({ ...flags, "dietary-preferences": false });
  expect(ids()?.[0]).toHaveLength(3);
});

test("the end of a daypart is noticed at the next check, and gives the menu a new version", async () => {
  const stores = await openMenu({ orderType: "DINE_IN" });
  const { MenuStore } = stores;
  MenuStore.checkDaypartChanges();
  const version = MenuStore.menu?.version;
  MenuStore.checkDaypartChanges();
  expect(MenuStore.menu?.version).toBe(version);

  const lastHandles: unknown[] = [];
  const stop = autorun(() => lastHandles.push(handles(stores)?.at(-1)));
  jest.setSystemTime(new Date("2026-03-05T10:32:00+11:00"));
  MenuStore.checkDaypartChanges();
  stop();
  expect(lastHandles).toEqual(["breakfast", "Drinks"]);
  expect(MenuStore.menu?.version).not.toBe(version);
});
