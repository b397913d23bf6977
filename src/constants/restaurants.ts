import type { OrderType } from "./orders";

/** How long before closing a restaurant stops taking orders of a type. */
export const RESTAURANT_CLOSING_OFFSET_IN_MINUTES_BY_ORDER_TYPE: Readonly<
  Partial<Record<OrderType, number>>
> = {
  DINE_IN: 15,
  PICK_UP: 15,
  DELIVERY: 30,
  CATERING: 60,
  CATERING_DELIVERY: 60,
};

export const DEFAULT_RESTAURANT_CLOSING_OFFSET_IN_MINUTES = 15;

/** Minutes between pick-up slots. */
export const PICKUP_TIME_INTERVAL = 15;

export const DEFAULT_PICKUP_TIMES = {
  OPENING_TIME: "11:00",
  CLOSING_TIME: "22:00",
} as const;

/** Metres; only restaurants nearer than this count as close. */
export const MAX_LOCATION_DISTANCE = 200_000;

export const DEFAULT_COORDINATES = {
  LATITUDE: -37.8136276,
  LONGITUDE: 144.9630576,
} as const;
