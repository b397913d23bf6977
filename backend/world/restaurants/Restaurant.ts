import type { Schema } from "../schemaTypes";
import { type Holiday, holidays } from "./holidays";
import { type Hours, type Place, type Weekday, weekdays } from "./Place";
import { localTime, windowAfter, windowAt } from "./tradingHours";

/** All of a restaurant's record that stays as it is, and what only the kitchen knows. */
export type Restaurant = Omit<Schema<"Restaurant">, Momentary> & {
  timezone: string;
  /** PLUs of products, and of options wherever they are on offer. A test may add some. */
  soldOut: string[];
  lacks: string[];
  priceLevel: number;
  cardBrands: string[];
  driversBusy?: string;
  leavesOut: boolean;
  colaDeliversFree: boolean;
};

/** What changes with the clock: see `restaurantAt`. */
type Momentary = "openNow" | "nextOpen" | "utcOffset" | "isHoliday";

/** Nobody has filled these in where `leavesOut` holds. */
const leftOut = {
  timezone: null,
  status: null,
  openNow: null,
  nextOpen: null,
  deliveryServices: null,
  averageOrderTime: null,
  minimumCateringOrderSpend: null,
  cateringPickupWindowMaxOrderValueGlobal: null,
  cateringBlockedTimeslots: null,
} satisfies Partial<Schema<"Restaurant">>;

/** The record as the API gives it at that moment. */
export function restaurantAt(restaurant: Restaurant, moment: Date): Schema<"Restaurant"> {
  return {
    ...restaurant,
    openNow: windowAt(restaurant, moment) !== undefined,
    nextOpen: windowAfter(restaurant, moment)?.opens.toISOString(),
    utcOffset: localTime(restaurant, moment).utcOffset() * 60,
    isHoliday: isHoliday(restaurant, moment),
    ...(restaurant.leavesOut && leftOut),
  };
}

export function isHoliday(restaurant: Restaurant, moment: Date): boolean {
  const today = localTime(restaurant, moment).format("DDMM");
  return restaurant.allHolidays.some((holiday) => holiday.date === today);
}

export function hasFreeDrivers({ driversBusy = "", ...restaurant }: Restaurant, moment: Date): boolean {
  const [from = "", to = ""] = driversBusy.split("-");
  const time = localTime(restaurant, moment).format("HH:mm");
  return time < from || to <= time;
}

/** `startedAt` settles which day "today" is for the places that rest or celebrate. */
export function openRestaurant(place: Place, country: keyof typeof holidays, startedAt: Date): Restaurant {
  const today = localTime(place, startedAt);
  const takes = place.takes ?? ["PICK_UP", "DINE_IN", "DELIVERY", "CATERING"];
  return {
    soldOut: [...(place.soldOut ?? [])],
    lacks: place.lacks ?? [],
    priceLevel: place.priceLevel ?? 100,
    cardBrands: place.cardBrands ?? ["visa", "mc", "amex"],
    driversBusy: place.driversBusy,
    leavesOut: place.leavesOut ?? false,
    colaDeliversFree: place.colaDeliversFree ?? false,
    id: place.id,
    name: place.suburb.toUpperCase(),
    timezone: place.timezone,
    latitude: place.latitude,
    longitude: place.longitude,
    phone: place.phone,
    status: takes.length > 0 ? "ONLINE" : "OFFLINE",
    address: {
      address1: place.street,
      country: country === "au" ? "Australia" : "New Zealand",
      postcode: place.postcode,
      state: place.state,
      suburb: place.suburb,
    },
    openingHours: weekdays.map((day, index) =>
      place.closedToday && index === today.day()
        ? { day, openingTime: "Closed", closingTime: "Closed" }
        : { day, ...openingTimes(place.hours, day) },
    ),
    allHolidays: holidaysOf(place, country, today.format("DDMM")),
    facilities: {
      wheelchairAccess: true,
      freeWifi: true,
      parking: place.latitude < -33,
      outdoorSeating: takes.includes("DINE_IN"),
      highChairs: takes.includes("DINE_IN"),
    },
    orderingEnabled: takes.length > 0,
    pickUpEnabled: takes.includes("PICK_UP"),
    tableOrderingEnabled: takes.includes("DINE_IN"),
    deliveryEnabled: takes.includes("DELIVERY"),
    cateringEnabled: takes.includes("CATERING"),
    dineInGuestCheckoutEnabled: false,
    deliveryGuestCheckoutEnabled: false,
    pickUpGuestCheckoutEnabled: false,
    deliveryServices: {
      uberEats: { live: takes.includes("DELIVERY"), link: `https://example.com/uber-eats/${place.id}` },
      menulog: { live: false, link: `https://example.com/menulog/${place.id}` },
      doorDash: { live: takes.includes("DELIVERY"), link: `https://example.com/door-dash/${place.id}` },
    },
    averageOrderTime: 15,
    thresholds: [
      { lowerThresholdAmount: 6_000, orderType: "PICK_UP", time: 5 },
      { lowerThresholdAmount: 12_000, orderType: "PICK_UP", time: 10 },
      { lowerThresholdAmount: 10_000, orderType: "DELIVERY", time: 10 },
    ],
    minimumCateringOrderSpend: 150,
    cateringShortLeadTimes: place.caterSameDay ?? false,
    cateringPickupWindowMaxOrderValueGlobal: 500,
    cateringWindow: weekdays.map((_, dayIndex) => cateringRules(dayIndex, place.caterSameDay ?? false)),
    cateringBlockedTimeslots: {
      [place.id]: [
        { date: today.add(2, "day").format("YYYY-MM-DD"), blockTimeSlots: ["12:00", "12:15", "12:30"] },
      ],
    },
  };
}

function openingTimes(hours: Hours, day: Weekday) {
  const text = typeof hours === "string" ? hours : (hours[day] ?? hours.everyDay);
  const [openingTime = "", closingTime = ""] = text.split("-");
  return { openingTime, closingTime };
}

/** Today is a holiday only where the table says so: elsewhere an order costs the same on any day of the year. */
function holidaysOf(place: Place, country: keyof typeof holidays, today: string): Holiday[] {
  const others = holidays[country].filter(({ date }) => date !== today);
  return place.holidayToday ? [...others, { date: today, name: "Show Day" }] : others;
}

function cateringRules(dayIndex: number, sameDay: boolean): Schema<"CateringWindow"> {
  return {
    dayIndex,
    cateringPickupWindowStartsInDays: sameDay ? 0 : 1,
    cateringPickupWindowDurationDays: 14,
    cateringCutoffOffsetDays: 1,
    cateringCutoffTime: "15:00",
    cateringPickupWindowSameDayLeadTimeInMin: sameDay ? 120 : undefined,
    cateringPickupWindowSameDayCutOffTime: sameDay ? "17:00" : undefined,
    cateringStandardLeadTimeHours: 24,
  };
}
