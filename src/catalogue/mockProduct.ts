/*
 * Makes a menu product for stories from a number, a name and a price, with a packaged picture.
 */
import type { Product } from "@/stores/menu/Product";
import { addressOf } from "./addressOf";
import burger from "./assets/burger.webp";

/** A plain record with only what a menu card reads. */
export function mockProduct(number: number, name: string, dollars: number): Product {
  // The keys are checked against `Product`, the values are not. Kilojoules are drawn anew at each
  // call, from 1000 to 3999.
  const product: { [Key in keyof Product]?: unknown } = {
    id: String(number),
    plu: String(number),
    name,
    prices: { formattedPrice: `$${dollars}` },
    formattedKilojoules: `${1000 + Math.floor(Math.random() * 3000)}kJ`,
    formattedDietaryPreferencesList: ["Halal"],
    image: addressOf(burger),
    isAnySizeAvailable: true,
    hasVariablePrice: false,
  };
  return product as Product;
}
