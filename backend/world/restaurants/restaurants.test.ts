/*
 * Checks opening hours, holidays and drivers against the real restaurant tables, with the clock
 * fixed. Each test passes its moment to createWorld as the start, which settles what "today" means
 * for places that rest or celebrate, and then asks about that moment or a later one.
 */
import { createWorld } from "../createWorld";
import { hasFreeDrivers, restaurantAt } from "./Restaurant";
import { windowAt } from "./tradingHours";

test.each(["au", "nz"] as const)("at any hour several restaurants of %s take orders", (market) => {
  for (let hour = 0; hour < 24; hour++) {
    // Months count from 0, so this is 11 March. The 24 UTC hours reach into two local days.
    const now = new Date(Date.UTC(2026, 2, 11, hour));
    const { restaurants } = createWorld({ market, now: () => now });
    const open = restaurants.filter(
      (restaurant) => restaurant.pickUpEnabled && restaurantAt(restaurant, now).openNow,
    );
    expect(open.length).toBeGreaterThan(1);
  }
});

// Carlton trades from 11:00 to 02:00 on Fridays and Saturdays, until 22:00 on other days.
test.each([
  { at: "2026-03-13T23:59:00+11:00", openNow: true, nextOpen: "2026-03-14T11:00:00+11:00" },
  { at: "2026-03-14T01:59:00+11:00", openNow: true, nextOpen: "2026-03-14T11:00:00+11:00" },
  { at: "2026-03-14T02:00:00+11:00", openNow: false, nextOpen: "2026-03-14T11:00:00+11:00" },
  { at: "2026-03-15T23:00:00+11:00", openNow: false, nextOpen: "2026-03-16T11:00:00+11:00" },
  // Summer time has ended in the night.
  { at: "2026-04-05T10:59:00+10:00", openNow: false, nextOpen: "2026-04-05T11:00:00+10:00" },
])("Carlton at $at: open is $openNow", ({ at, openNow, nextOpen }) => {
  const now = new Date(at);
  const { restaurants } = createWorld({ market: "au", now: () => now });
  const carlton = restaurants.find(({ id }) => id === "112")!;
  // nextOpen skips hours that have already begun: at 23:59 on Friday it is Saturday's opening,
  // though Carlton is still open.
  expect(restaurantAt(carlton, now)).toMatchObject({ openNow, nextOpen: new Date(nextOpen).toISOString() });
});

test("one restaurant rests and one celebrates on the day of the start", () => {
  const now = new Date("2026-03-11T01:00:00Z");
  const { restaurants } = createWorld({ market: "au", now: () => now });
  const holidays = restaurants.filter((restaurant) => restaurantAt(restaurant, now).isHoliday);
  expect(holidays.map(({ name }) => name)).toEqual(["PARRAMATTA"]);
  const bondi = restaurants.find(({ name }) => name === "BONDI JUNCTION")!;
  expect(windowAt(bondi, now)).toBeUndefined();
  // The rest day was fixed as a weekday at the start, so a day later the same world has Bondi
  // Junction open again.
  expect(windowAt(bondi, new Date("2026-03-12T01:00:00Z"))).toBeDefined();
});

test.each([
  { at: "17:29", isFree: true },
  { at: "17:30", isFree: false },
  { at: "19:30", isFree: true },
])("Richmond's drivers at $at: free is $isFree", ({ at, isFree }) => {
  // The busy time includes its first minute and excludes its last, hence busy at 17:30 and free at
  // 19:30.
  const now = new Date(`2026-03-11T${at}:00+11:00`);
  const { restaurants } = createWorld({ market: "au", now: () => now });
  const isFreeAt = (name: string) => hasFreeDrivers(restaurants.find((place) => place.name === name)!, now);
  expect(isFreeAt("RICHMOND")).toBe(isFree);
  expect([isFreeAt("SOUTHBANK"), isFreeAt("SURFERS PARADISE")]).toEqual([true, false]);
});
