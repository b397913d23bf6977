import { autorun } from "mobx";
import { aRestaurantRecord } from "../../../testing/builders/restaurants";
import { openTestApp } from "../../../testing/openTestApp";
import { Restaurant } from "./Restaurant";
import { RestaurantStore } from "./RestaurantStore";

// Metres along the equator.
const eastOf = (metres: number) => ({ latitude: 0, longitude: (metres / 6_371_000) * (180 / Math.PI) });
const here = eastOf(0);

function openStore(distances: Record<string, number>) {
  const store = RestaurantStore.create();
  for (const [id, metres] of Object.entries(distances)) {
    store.addRestaurant(aRestaurantRecord({ id, ...eastOf(metres) }));
  }
  return store;
}

describe("loading", () => {
  test("brings every restaurant of the market", async () => {
    const { server, stores } = await openTestApp({ now: "2024-03-05T12:00+11:00" });
    const store = stores.RestaurantStore;
    const loading = store.loadRestaurants();
    expect(store).toMatchObject({ loading: true, loaded: false });
    await loading;
    expect(store).toMatchObject({ loading: false, error: false, loaded: true, lastLoaded: Date.now() });
    expect(store.asArray.map(({ id }) => id)).toEqual(server.world.restaurants.map(({ id }) => id));
    expect(store.getRestaurantById("112")).toMatchObject({
      formattedName: "Carlton",
      formattedAddress: "12 Station Street, Carlton VIC 3053",
      isOpen: true,
    });
  });

  test("a reload changes the restaurants in place and drops none", async () => {
    const { server, stores } = await openTestApp();
    const store = stores.RestaurantStore;
    await store.loadRestaurants();
    const carlton = store.getRestaurantById("112");
    const phones: (string | null | undefined)[] = [];
    const stop = autorun(() => phones.push(carlton?.phone));

    server.answerNext("getRestaurants", {
      data: { restaurants: [aRestaurantRecord({ id: "112", phone: "131" })] },
    });
    await store.loadRestaurants();
    stop();
    expect(phones).toEqual(["03 5550 0112", "131"]);
    expect(store.getRestaurantById("112")).toBe(carlton);
    expect(store.getRestaurantById("131")?.formattedName).toBe("Newtown");
  });

  test.each([
    { what: "a refusal", answer: { errors: [{ message: "Down" }] } },
    { what: "an answer without a list", answer: { data: { restaurants: null } } },
    {
      what: "a restaurant without a place or hours",
      answer: { data: { restaurants: [aRestaurantRecord(), { id: "7", name: "NOWHERE" }] } },
    },
  ])("after $what nothing has changed, and the next load can succeed", async ({ answer }) => {
    const { server, stores } = await openTestApp();
    server.answerNext("getRestaurants", answer);
    await stores.RestaurantStore.loadRestaurants();
    expect(stores.RestaurantStore).toMatchObject({ loading: false, error: true, loaded: false, asArray: [] });

    await stores.RestaurantStore.loadRestaurants();
    expect(stores.RestaurantStore).toMatchObject({ error: false, loaded: true });
  });
});

test("the server tells which restaurant is the closest, or nothing when it fails", async () => {
  const { server, stores } = await openTestApp();
  const { RestaurantStore: store } = stores;
  const inCarlton = { latitude: -37.8, longitude: 144.967 };
  expect(await store.loadClosestRestaurants(inCarlton)).toMatchObject({ id: "112" });
  expect(server.received("nearbyRestaurants")).toEqual([inCarlton]);

  server.answerNext("nearbyRestaurants", { errors: [{ message: "Down" }] });
  expect(await store.loadClosestRestaurants(inCarlton)).toBeUndefined();
  expect(store).toMatchObject({ loading: false, error: true, loaded: false });
});

describe("the closest restaurants", () => {
  const store = openStore({ far: 199_999, near: 500, twin: 500, farther: 200_000 });
  const listed = (count?: number) =>
    store
      .closestRestaurants(here, count)
      .map(({ restaurant, distanceToRestaurant }) => [restaurant.id, distanceToRestaurant]);

  test("come nearest first, within reach, and those equally near in the order of the market", () => {
    expect(listed()).toEqual([
      ["near", 500],
      ["twin", 500],
      ["far", 199_999],
    ]);
    expect(listed(1)).toEqual([["near", 500]]);
    expect(store.closestRestaurant(here)?.id).toBe("near");
  });

  test("include one that is out of reach when only the closest is asked for", () => {
    expect(openStore({ farther: 200_000 }).closestRestaurant(here)?.id).toBe("farther");
    expect(openStore({}).closestRestaurant(here)).toBeUndefined();
  });

  test("follow the market, and are sorted once for all who show the same position", () => {
    const market = openStore({ a: 100, b: 200 });
    const measure = jest.spyOn(Restaurant.prototype, "distanceToRestaurant");
    const shown: (string | undefined)[] = [];
    const rows = [1, 2, 3].map(() =>
      autorun(() => shown.push(market.closestRestaurants({ ...here })[0]?.restaurant.id)),
    );
    expect(measure).toHaveBeenCalledTimes(2);

    market.addRestaurant(aRestaurantRecord({ id: "b", ...here }));
    expect(shown).toEqual(["a", "a", "a", "b", "b", "b"]);
    for (const hide of rows) hide();
    measure.mockRestore();
  });
});

test("the details screen shows the restaurant that was picked", async () => {
  const { stores } = await openTestApp();
  await stores.RestaurantStore.loadRestaurants();
  const carlton = stores.RestaurantStore.getRestaurantById("112")!;
  expect(stores.RestaurantDetailsState.restaurant).toBeUndefined();
  stores.RestaurantDetailsState.updateRestaurant(carlton);
  expect(stores.RestaurantDetailsState.restaurant).toBe(carlton);
});

test("states are found in any letter case", () => {
  expect(openStore({ carlton: 0 }).getRestaurantsByState("vic")).toHaveLength(1);
  expect(openStore({ carlton: 0 }).getRestaurantsByState("WA")).toHaveLength(0);
});
