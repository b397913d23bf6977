/*
 * The cold drinks and the alcohol as plain data, in two categories so that a rule can hold for one
 * of them alone. Both share the makeup `drink`, from which `nutritionOf` derives no fat and nearly
 * all energy as sugar. `printedMenu` puts them near the end of the list, in this order.
 */
import type { Category } from "./Dish";

/**
 * Dishes with the same `group` are sizes of one drink, told apart by `size`: Cola comes in 375ml
 * and 600ml. Each size is still a dish of its own, with its own PLU, price and energy. A drink
 * sold in one size has neither field.
 */
export const drinks: Category = {
  handle: "drinks",
  // The dietary filter spares the category of this name.
  name: "Drinks",
  makeup: "drink",
  dishes: [
    {
      plu: "1001101",
      name: "Cola 375ml",
      price: 4_25,
      kilojoules: 670,
      picture: "softDrink",
      group: "Cola",
      size: "375ml",
    },
    {
      plu: "1001102",
      name: "Cola 600ml",
      price: 5_45,
      kilojoules: 1_070,
      picture: "softDrink",
      group: "Cola",
      size: "600ml",
    },
    {
      plu: "1001103",
      name: "Cola Without Sugar 375ml",
      price: 4_25,
      kilojoules: 5,
      picture: "softDrink",
    },
    { plu: "1001105", name: "Lemonade 375ml", price: 4_25, kilojoules: 640, picture: "softDrink" },
    { plu: "1001107", name: "Passionfruit Fizz 375ml", price: 4_25, kilojoules: 690, picture: "softDrink" },
    { plu: "1001109", name: "Still Water 600ml", price: 3_95, kilojoules: 0, picture: "water" },
    { plu: "1001111", name: "Orange Juice 350ml", price: 5_25, kilojoules: 610, picture: "juice" },
    { plu: "1001113", name: "Iced Peach Tea 500ml", price: 5_45, kilojoules: 420, picture: "icedTea" },
    { plu: "1001115", name: "Apple Juice Box", price: 2_95, kilojoules: 380, picture: "juice" },
    { plu: "1001117", name: "Milk", price: 2_95, kilojoules: 540, picture: "milk", contains: ["Milk"] },
  ],
};

/**
 * `notFor` makes `printedMenu` drop the whole category for DELIVERY. Catering orders don't get
 * this far, as they return with their own list before that filter runs.
 */
export const alcohol: Category = {
  handle: "alcohol",
  name: "Beer + Wine",
  makeup: "drink",
  notFor: ["DELIVERY"],
  dishes: [
    {
      plu: "1001201",
      name: "Lager 330ml",
      price: 8_95,
      kilojoules: 590,
      picture: "beer",
      contains: ["Wheat"],
      group: "Lager",
      size: "330ml",
    },
    {
      plu: "1001205",
      name: "Lager 500ml",
      price: 11_95,
      kilojoules: 890,
      picture: "beer",
      contains: ["Wheat"],
      group: "Lager",
      size: "500ml",
    },
    {
      plu: "1001202",
      name: "Pale Ale 330ml",
      price: 9_95,
      kilojoules: 610,
      picture: "beer",
      contains: ["Wheat"],
    },
    {
      plu: "1001203",
      name: "Red Wine 187ml",
      price: 10_95,
      kilojoules: 540,
      picture: "wine",
      contains: ["Sulphites"],
    },
    { plu: "1001204", name: "Apple Cider 330ml", price: 9_45, kilojoules: 720, picture: "beer" },
  ],
};
