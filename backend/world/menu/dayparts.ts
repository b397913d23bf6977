/*
 * Two menu categories written as plain data, each with a `daypart` that gives its hours as 24-hour
 * clock times. `printedMenu` lists both between the specialities and the chicken, and a catering
 * order gets another list without them. Prices are whole cents with the separator before the last
 * two digits, so 9_95 is 995.
 */
import { basting, extras, removals } from "./choices";
import type { Category } from "./Dish";

/**
 * Start and end fall on the same day here, unlike in `lateNight`. A dish may leave out `choices`,
 * `suits` or `description`.
 */
export const breakfast: Category = {
  handle: "breakfast",
  name: "Breakfast",
  description: "The grill is up before you are.",
  makeup: "bread",
  daypart: { startTime: "06:00", endTime: "11:00" },
  dishes: [
    {
      plu: "1001401",
      name: "Bacon + Egg Roll",
      price: 9_95,
      kilojoules: 2_190,
      picture: "bacon",
      contains: ["Wheat", "Egg"],
      choices: [extras, removals],
    },
    {
      plu: "1001402",
      name: "Chilli Scrambled Eggs",
      price: 12_95,
      kilojoules: 1_870,
      picture: "eggs",
      suits: ["VG"],
      contains: ["Wheat", "Egg", "Milk"],
      choices: [extras],
    },
    {
      plu: "1001403",
      name: "Pancakes with Berries",
      price: 11_45,
      kilojoules: 2_320,
      picture: "pancakes",
      suits: ["VG"],
      contains: ["Wheat", "Egg", "Milk"],
    },
    {
      plu: "1001404",
      name: "Flat White",
      price: 4_95,
      kilojoules: 410,
      picture: "coffee",
      suits: ["VG", "NG"],
      contains: ["Milk"],
    },
  ],
};

/**
 * The end is earlier than the start, so the window runs past midnight: from 21:00 to 04:00 the
 * next day, seven hours.
 */
export const lateNight: Category = {
  handle: "lateNight",
  name: "Late Night Bites",
  description: "For those who took the long way home.",
  makeup: "fried",
  daypart: { startTime: "21:00", endTime: "04:00" },
  dishes: [
    {
      plu: "1001501",
      name: "Loaded Chips",
      price: 12_45,
      kilojoules: 3_120,
      picture: "chips",
      description: "Chips under pulled chicken, cheese and Zesta-Zesta mayo.",
      contains: ["Milk", "Egg"],
      choices: [basting, extras],
    },
    {
      plu: "1001502",
      name: "Midnight Toastie",
      price: 9_45,
      kilojoules: 1_980,
      picture: "toastie",
      contains: ["Wheat", "Milk"],
      choices: [basting],
    },
  ],
};
