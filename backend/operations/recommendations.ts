/*
 * Puts together a meal for a group from the restaurant's current menu. The meal type picks a
 * category, findProducts takes up to two dishes from it, serve spreads the guests over them, and
 * answerChoices fills in the options, so that each product comes with its choices answered. An
 * unknown restaurant, meal type or basting is refused before the menu is read.
 */
import type { Operations, RequestContext } from "../api";
import { refuse } from "../refuse";
import type { Menu, Product } from "../world/menu/createMenu";
import type { Schema } from "../world/schemaTypes";

/** Where the mains come from, by what the table feels like. */
const mains = new Map([
  ["healthy", { handle: "salads", modifier: "ITEM" }],
  ["balanced", { handle: "chicken", modifier: "ITEM" }],
  ["indulgent", { handle: "bwp", modifier: "MEAL" }],
]);
const kidsMeals = { handle: "kids", modifier: "ITEM" };
/** Catering has nothing else that fills a guest. */
const platters = { handle: "platters", modifier: "ITEM" };

/** The PLUs of the bastings. */
const bastings = new Map([
  ["extraHot", "2000001"],
  ["hot", "2000002"],
  ["mild", "2000003"],
  ["lemonAndHerb", "2000004"],
  ["bbq", "2000005"],
  ["plain", "2000006"],
]);

export const recommendations = {
  Query: {
    getRecommendations(
      _source,
      { input }: { input: Schema<"RecommendationsInput"> },
      { world }: RequestContext,
    ) {
      const restaurant = world.restaurants.find(({ id }) => id === input.restaurantId);
      const main = mains.get(input.mealType);
      const basting = bastings.get(input.basting);
      if (!restaurant || !main || !basting) throw refuse("We have nothing to recommend.", "BAD_REQUEST");

      const menu = world.findMenu(restaurant, input.orderType);
      const { adults, kids } = input.group;
      const forAdults = findProducts(menu, main);
      const forKids = findProducts(menu, kidsMeals);
      // A menu without the wanted mains, such as catering, falls back to platters, and then adults
      // and kids are counted together.
      const dishes =
        forAdults.length > 0
          ? [...serve(adults, forAdults), ...serve(kids, forKids)]
          : serve(adults + kids, findProducts(menu, platters));
      return {
        mealType: input.mealType,
        totalKilojoules: dishes.reduce(
          (total, { product, quantity }) => total + (product.kilojoules ?? 0) * quantity,
          0,
        ),
        products: dishes.map(({ product, quantity }) => ({
          product: product.id,
          quantity,
          choices: answerChoices(product, basting),
        })),
      };
    },
  },
} satisfies Operations;

/** Two, so that not everybody eats the same. */
function findProducts({ categories }: Menu, { handle, modifier }: { handle: string; modifier: string }) {
  // A category that the menu lacks gives an empty list. Filtering comes before the cut to two, so
  // a sold-out dish makes room for the next one.
  const products = categories?.find((category) => category.handle === handle)?.products ?? [];
  return products.filter((product) => product.isAvailable && product.modifier === modifier).slice(0, 2);
}

function serve(guests: number, products: Product[]) {
  return products
    .map((product, index) => {
      // Deals the guests out in turn: five guests and two products give ceil(5 / 2) = 3 and ceil(4
      // / 2) = 2. If the first product serves two, its three eaters need ceil(3 / 2) = 2 of it. A
      // single guest leaves the second product with 0, and it is dropped below.
      const eaters = Math.ceil((guests - index) / products.length);
      return { product, quantity: Math.ceil(eaters / (product.serves ?? 1)) };
    })
    .filter(({ quantity }) => quantity > 0);
}

/** One option for each choice that wants one, and the guest's basting wherever there is any. */
function answerChoices({ choices }: Product, basting: string): Schema<"RecommendedChoice">[] {
  // A basting is answered even when the menu doesn't demand one, or the guest's wish would be
  // lost.
  return choices
    .filter(({ minimumOptionLimit, type }) => minimumOptionLimit > 0 || type === "basting")
    .flatMap(({ defaultSelectedOptions, id, name, options }) => {
      const available = options.filter(({ isAvailable }) => isAvailable);
      // The guest's basting goes first, then an option the menu preselects, then whatever is
      // available. In a choice without bastings the first search finds nothing. If no option is
      // available, the empty array makes flatMap leave the choice out.
      const option =
        available.find(({ plu }) => plu === basting) ??
        available.find((preselected) => defaultSelectedOptions.includes(preselected.id)) ??
        available[0];
      return option ? { id, type: name, option: option.id, quantity: 1 } : [];
    });
}
