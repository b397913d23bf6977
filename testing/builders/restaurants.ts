import { Restaurant } from "../../src/stores/restaurants/Restaurant";
import type { OpeningHours, RestaurantRecord } from "../../src/stores/restaurants/RestaurantRecord";

const weekdays = ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"];

/** In Melbourne, open from 11:00 to 22:00 each day, and taking every type of order. */
export function aRestaurant(record: Partial<RestaurantRecord> = {}): Restaurant {
  return new Restaurant(aRestaurantRecord(record));
}

/** What the server would send for it. */
export function aRestaurantRecord(record: Partial<RestaurantRecord> = {}): RestaurantRecord {
  return {
    id: "112",
    name: "CARLTON",
    timezone: "Australia/Melbourne",
    utcOffset: 36_000,
    latitude: -37.8001,
    longitude: 144.9671,
    address: {
      address1: "12 Station Street",
      address2: null,
      country: "Australia",
      postcode: "3053",
      state: "VIC",
      suburb: "Carlton",
    },
    openingHours: openingHours("11:00", "22:00"),
    orderingEnabled: true,
    pickUpEnabled: true,
    tableOrderingEnabled: true,
    deliveryEnabled: true,
    cateringEnabled: true,
    ...record,
  };
}

/** The same on each day, but for those given: `openingHours("11:00", "22:00", { Monday: "Closed" })`. */
export function openingHours(
  openingTime: string,
  closingTime: string,
  others: Partial<Record<string, "Closed">> = {},
): OpeningHours[] {
  return weekdays.map((day) =>
    others[day] ? { day, openingTime: "Closed", closingTime: "Closed" } : { day, openingTime, closingTime },
  );
}
