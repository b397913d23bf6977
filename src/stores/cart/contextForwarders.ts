/*
 * Lets the cart answer for settings that the ordering context holds. Getters and setters keep no
 * copy: they pass each call on to the context, so both places agree. Most go through a helper that
 * first logs the name of the use; a few read the context directly.
 */
import { getEnv, getRoot } from "mobx-state-tree";
import { ORDER_TIMES, type OrderType } from "@/constants";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import type { CartFields } from "./CartFields";

/** Older callers ask the cart for what the ordering context knows. Each use is logged until they ask there. */
export const contextForwarders = (self: CartFields) => {
  // Looked up at each use, because the cart may not be attached to its root yet while these views
  // are being set up.
  const getContext = () => getRoot<RootStore>(self).OrderingContextStore;
  const getContextFor = (use: string) => {
    getEnv<StoreEnvironment>(self).logger.info("Deprecated: use context store directly", use);
    return getContext();
  };

  return {
    get orderType(): OrderType | undefined {
      return getContextFor("get orderType").orderType;
    },
    set orderType(orderType: OrderType) {
      getContextFor("set orderType").setOrderType(orderType);
    },
    get restaurantId(): string | undefined {
      return getContextFor("get restaurantId").restaurantId;
    },
    get restaurant(): Restaurant | undefined {
      return getContextFor("get restaurant").restaurant;
    },
    set restaurant(restaurant: Restaurant | string) {
      // Callers may pass a restaurant or just its id; only the id is stored.
      const restaurantId = typeof restaurant === "string" ? restaurant : restaurant.id;
      getContextFor("set restaurant").updateSettings({ restaurantId });
    },
    get tableNumber(): string | undefined {
      const { isDineIn, fulfilmentOrEmpty } = getContextFor("get tableNumber");
      // A table number that is still held from dine-in isn't shown for another order type.
      return isDineIn ? fulfilmentOrEmpty.tableNumber : undefined;
    },
    set tableNumber(tableNumber: string | undefined) {
      getContextFor("set tableNumber").updateSettings({ tableNumber });
    },
    get orderTime(): string | undefined {
      const { fulfilmentOrEmpty, isPickUp } = getContextFor("get orderTime");
      // Only a pickup with a chosen time yields that time. Delivery, dine-in and a pickup without
      // delay all read as ASAP.
      return isPickUp && !fulfilmentOrEmpty.isAsap ? fulfilmentOrEmpty.time : ORDER_TIMES.ASAP;
    },
    get isDelivery(): boolean {
      return getContextFor("get isDelivery").isDelivery;
    },
    get isPickUp(): boolean {
      return getContextFor("get isPickUp").isPickUp;
    },
    get isCatering(): boolean {
      return getContextFor("get isCatering").isCatering;
    },
    get isDineIn(): boolean {
      return getContextFor("get isDineIn").isDineIn;
    },
    get isCateringDelivery(): boolean {
      // This getter and the two after it leave no entry in the log.
      return getContext().isCateringDelivery;
    },
    get isCateringOrder(): boolean {
      return getContext().isCateringOrder;
    },
    get usesDeliveryFulfilment(): boolean {
      return getContext().usesDeliveryFulfilment;
    },
  };
};
