import type { Market } from "../createWorld";
import { isCatering } from "../orderTypes";
import type { Schema } from "../schemaTypes";
import { buildYourOwnDishes, burgers } from "./burgers";
import { cateringMenu } from "./catering";
import type { Category } from "./Dish";
import { breakfast, lateNight } from "./dayparts";
import { alcohol, drinks } from "./drinks";
import { chicken, mealsToShare, specialities } from "./grill";
import { ardelitos, desserts, kidsMeals, salads, sides, starters } from "./smallPlates";

/** What is on offer for an order type, in the order of the printed menu. */
export function printedMenu(market: Market, orderType: Schema<"OrderType">): Category[] {
  if (isCatering(orderType)) {
    return [...cateringMenu, cutleryAndSachets(market)];
  }
  const categories = [
    specialities,
    breakfast,
    lateNight,
    chicken,
    mealsToShare,
    burgers,
    buildYourOwnDishes,
    salads,
    starters,
    sides,
    kidsMeals,
    ardelitos,
    desserts,
    drinks,
    alcohol,
    cutleryAndSachets(market),
  ];
  return categories.filter((category) => !category.notFor?.includes(orderType));
}

/** The cart's switches stand for these: a restaurant that has them lists them, and the app hides the category. */
function cutleryAndSachets(market: Market): Category {
  const [cutlery, zestaSauce, tomatoSauce] =
    market === "au" ? (["1001764", "1001765", "1001766"] as const) : (["1045", "1046", "1047"] as const);
  const free = { price: 0, kilojoules: 0, picture: "dip" } as const;
  return {
    handle: "cutleryAndSachets",
    name: "Cutlery + Sachets",
    makeup: "drink",
    notFor: ["DINE_IN"],
    dishes: [
      { plu: cutlery, name: "Cutlery", ...free },
      { plu: zestaSauce, name: "Mild Zesta-Zesta Sachets", ...free },
      { plu: tomatoSauce, name: "Tomato Sauce Sachets", ...free },
    ],
  };
}
