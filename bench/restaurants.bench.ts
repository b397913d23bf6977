import { mock } from "node:test";
import { autorun } from "mobx";
import { RestaurantStore } from "../src/stores/restaurants/RestaurantStore";
import { aRestaurantRecord } from "../testing/builders/restaurants";
import { compare } from "./bench";

const MINUTE = 60_000;
const noon = Date.parse("2024-03-05T12:00+11:00");
const city = { latitude: -37.8, longitude: 144.9 };

const wholeMarket = openStore(300);
const smallMarket = openStore(10);

compare(
  "time of the minute's tick with 10 of 300 restaurants shown, to that with 10 of 10",
  () => showForAnHour(wholeMarket),
  () => showForAnHour(smallMarket),
  2,
);

function openStore(size: number) {
  const store = RestaurantStore.create();
  for (let number = 0; number < size; number += 1) {
    store.addRestaurant(aRestaurantRecord({ id: String(number), latitude: city.latitude + number / 1000 }));
  }
  return store;
}

/** Draws the 10 nearest as a list does: each again whenever what it reads has changed. */
function showForAnHour(store: ReturnType<typeof openStore>): void {
  mock.timers.enable({ apis: ["Date", "setTimeout"], now: noon });
  let drawn = 0;
  const rows = store.closestRestaurants(city, 10).map(({ restaurant }) =>
    autorun(() => {
      drawn += 1;
      void [restaurant.isOpenText, restaurant.getFormattedStatusMessage().subtitle];
    }),
  );
  for (let minute = 0; minute < 60; minute += 1) mock.timers.tick(MINUTE);
  for (const hide of rows) hide();
  mock.timers.reset();
  if (drawn !== 610)
    throw new Error(`Each row is drawn once and then each minute, not ${drawn} times in all`);
}
