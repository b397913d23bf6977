import { aRestaurant } from "../../../testing/builders/restaurants";
import type { CateringWindow } from "../restaurants/RestaurantRecord";
import { findCateringError } from "./findCateringError";

const NO_CATERING = "Sorry, this restaurant does not offer catering. Please select another restaurant.";
const OUTSIDE_WINDOW = "Sorry, the time you picked is not available. Please pick another time.";
const PAST_CUTOFF = "Same-day catering is no longer available today. Please select another pickup date.";
const BLOCKED = "This time slot is not available. Please select a different time.";
const TOO_LARGE =
  "Same-day and next-day catering orders are limited to under $500. Please reduce your order or select a later pickup date.";

// A Monday.
beforeEach(() => jest.useFakeTimers({ now: new Date("2024-03-04T16:30+11:00") }));
afterEach(() => jest.useRealTimers());

function aCaterer(mondays: Partial<CateringWindow> = {}) {
  return aRestaurant({
    cateringShortLeadTimes: true,
    cateringPickupWindowMaxOrderValueGlobal: 500,
    cateringBlockedTimeslots: { 112: [{ date: "2024-03-06", blockTimeSlots: ["12:30"] }] },
    cateringWindow: [
      {
        dayIndex: 1,
        cateringPickupWindowStartsInDays: 0,
        cateringPickupWindowDurationDays: 14,
        cateringCutoffOffsetDays: 1,
        cateringCutoffTime: "15:00",
        cateringPickupWindowMaxOrderValue: null,
        cateringPickupWindowSameDayCutOffTime: null,
        cateringPickupWindowSameDayLeadTimeInMin: null,
        cateringStandardLeadTimeHours: null,
        ...mondays,
      },
    ],
  });
}

const at = (day: string, time = "12:30") => ({
  cateringPickupDate: day,
  cateringPickupTime: `2024-03-04T${time}+11:00`,
});

test("only a restaurant that caters can be chosen", () => {
  expect(findCateringError({}, undefined, 0, undefined)).toBe(NO_CATERING);
  expect(findCateringError({}, aRestaurant({ cateringEnabled: false }), 0, "Closed")).toBe(NO_CATERING);
  expect(findCateringError({}, aRestaurant(), 0, "Closed")).toBe("Closed");
});

test.each([
  { day: "2024-03-05", error: OUTSIDE_WINDOW },
  { day: "2024-03-06", error: undefined },
  { day: "2024-03-11", error: undefined },
  { day: "2024-03-12", error: OUTSIDE_WINDOW },
])("from two days ahead and for five more, $day gives: $error", ({ day, error }) => {
  const caterer = aCaterer({ cateringPickupWindowStartsInDays: 2, cateringPickupWindowDurationDays: 5 });
  expect(findCateringError(at(day, "18:00"), caterer, 0, undefined)).toBe(error);
  expect(findCateringError({ pickupDate: `${day}T18:00+11:00` }, caterer, 0, undefined)).toBe(error);
});

test("a day without rules of its own has no window", () => {
  expect(findCateringError(at("2025-01-01"), aCaterer({ dayIndex: 2 }), 0, undefined)).toBeUndefined();
});

test.each([
  { day: "2024-03-04", cents: 500_00, error: TOO_LARGE },
  { day: "2024-03-05", cents: 500_00, error: TOO_LARGE },
  { day: "2024-03-05", cents: 499_99, error: undefined },
  { day: "2024-03-07", cents: 500_00, error: undefined },
])("an order of $cents cents for $day gives: $error", ({ day, cents, error }) => {
  expect(findCateringError(at(day), aCaterer(), cents, undefined)).toBe(error);
});

test("of several reasons the most telling one is given", () => {
  const pastCutoff = { cateringPickupWindowSameDayCutOffTime: "16:00" };
  const nextWeek = { cateringPickupWindowStartsInDays: 7 };
  expect(findCateringError(at("2024-03-05"), aCaterer(), 500_00, "Closed")).toBe("Closed");
  expect(findCateringError(at("2024-03-04"), aCaterer(pastCutoff), 500_00, "Closed")).toBe(PAST_CUTOFF);
  expect(findCateringError(at("2024-03-04"), aCaterer({ ...pastCutoff, ...nextWeek }), 0, "Closed")).toBe(
    OUTSIDE_WINDOW,
  );
  expect(findCateringError(at("2024-03-06"), aCaterer(nextWeek), 0, "Closed")).toBe(BLOCKED);
});
