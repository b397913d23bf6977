import { ORDER_TYPES, type OrderType } from "@/constants";
import type { Instant } from "@/time/dayjs";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import { type FulfilmentSettings, isValidTableNumber } from "./Fulfilment";
import { findCateringError } from "./findCateringError";

/** An order's settings as the guest fills them in. */
export type OrderSettings = FulfilmentSettings & {
  orderType?: OrderType;
  restaurant?: Restaurant;
  /** Stands in for a catering date and time that aren't both chosen. */
  pickupDate?: Instant;
};

/** What the guest has to be told, by setting. Without any, the settings are fine. */
export type SettingErrors = Partial<
  Record<"orderType" | "deliveryAddress" | "restaurant" | "tableNumber", string>
>;

export function validateSettings(
  settings: OrderSettings,
  complete: boolean,
  { CartStore, DeliveryStore, OrderingContextStore, RestaurantStore }: RootStore,
): SettingErrors {
  const { orderType, restaurantId, tableNumber } = settings;
  const isDineIn = orderType === ORDER_TYPES.DINE_IN;
  const isDelivered = orderType === ORDER_TYPES.DELIVERY || orderType === ORDER_TYPES.CATERING_DELIVERY;
  const isCatering = orderType === ORDER_TYPES.CATERING || orderType === ORDER_TYPES.CATERING_DELIVERY;
  const chosen = restaurantId ? RestaurantStore.getRestaurantById(restaurantId) : settings.restaurant;
  const deliverer = isDelivered ? DeliveryStore.deliveryRestaurant : undefined;
  // A restaurant that was chosen for another order type has no part in a delivery.
  const restaurant = orderType === ORDER_TYPES.DELIVERY ? deliverer : (chosen ?? deliverer);
  // A delivery keeps its restaurant after a passing refusal, but no other order becomes one then.
  const canDeliver = !!deliverer && (OrderingContextStore.isDelivery || !DeliveryStore.refusal);
  const errors: SettingErrors = {};

  // What was typed before the guest turned to another order type doesn't matter any more.
  if (isDineIn && tableNumber && !isValidTableNumber(tableNumber)) {
    errors.tableNumber = "Please enter a valid table number";
  }
  const alert = restaurant?.getFormattedStatusMessage({ orderType }).alert;
  if (alert) errors.restaurant = alert;
  if (!complete) return errors;

  if (!orderType) errors.orderType = "Please select an order type to continue";
  if (isDelivered && !DeliveryStore.deliveryAddress) {
    errors.deliveryAddress = "Please set your delivery address to continue";
  } else if (orderType === ORDER_TYPES.DELIVERY && !canDeliver) {
    errors.deliveryAddress = "Sorry, we can’t deliver to this address right now";
  }
  if (!isDelivered && !restaurant) errors.restaurant = "Please select a restaurant to continue";
  if (isDineIn && !tableNumber?.trim()) {
    errors.tableNumber = "Please enter your table number to continue";
  }
  if (isCatering) {
    const error = findCateringError(settings, restaurant, CartStore.subtotalPrices.cents, errors.restaurant);
    if (error) errors.restaurant = error;
  }
  return errors;
}
