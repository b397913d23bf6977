/*
 * Keeps the menus made so far, keyed by everything that goes into making one. Each call gathers
 * the restaurant's present state into a `MenuOrder`, so a change there takes effect without any
 * call to clear the cache.
 */
import type { Market } from "../createWorld";
import type { Flags } from "../flags";
import { hasWholeDollarPoints } from "../points";
import type { Restaurant } from "../restaurants/Restaurant";
import type { Schema } from "../schemaTypes";
import { createMenu, type Menu, type MenuOrder } from "./createMenu";

export type FindMenu = (restaurant: Restaurant, orderType: Schema<"OrderType">) => Menu;

/** Makes each menu once, and anew when something sold out or the flag changed. */
export function openMenus(market: Market, flags: Flags): FindMenu {
  const menus = new Map<string, Menu>();

  return (restaurant, orderType) => {
    // CATERING_DELIVERY doesn't count here, so it keeps the plain price level.
    const isDelivery = orderType === "DELIVERY";
    const order: MenuOrder = {
      market,
      restaurantId: restaurant.id,
      orderType,
      // The courier's box and the platform have their price.
      priceLevel: restaurant.priceLevel * (isDelivery ? 1.1 : 1),
      soldOut: restaurant.soldOut,
      lacks: restaurant.lacks,
      leavesOut: restaurant.leavesOut,
      colaDeliversFree: isDelivery && restaurant.colaDeliversFree,
      wholeDollarPoints: hasWholeDollarPoints(flags),
    };
    // Anything that affects a menu must be part of `order`, or a stale menu would be served.
    // Restocking a dish restores the earlier key and so the earlier menu object.
    const key = JSON.stringify(order);
    const menu = menus.get(key) ?? createMenu(order);
    menus.set(key, menu);
    return menu;
  };
}
