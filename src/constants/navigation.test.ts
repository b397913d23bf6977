/*
 * Checks which navigate arguments a route name gives, for tabs and other screens, with and without
 * params.
 */
import { resolveNavigationArgs } from "./navigation";

test.each([
  { name: "Perks", params: { id: 3 }, args: ["Main", { screen: "PerksTab", params: { id: 3 } }] },
  { name: "MenuTab", params: undefined, args: ["Main", { screen: "MenuTab" }] },
  { name: "Offers", params: undefined, args: ["Offers"] },
  { name: "OfferDetail", params: { id: 3 }, args: ["OfferDetail", { id: 3 }] },
])("$name with $params navigates with $args", ({ name, params, args }) => {
  // Strict equality also rejects a `params: undefined` key, so the second case proves that the key
  // is left out.
  expect(resolveNavigationArgs(name, params)).toStrictEqual(args);
});
