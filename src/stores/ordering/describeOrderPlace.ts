import type { RootStore } from "../RootStore";

/** "Pick up from Southbank": where an order that is about to be paid will be had. */
export function describeOrderPlace({ DeliveryStore, OrderingContextStore }: RootStore): string | undefined {
  const { fulfilmentOrEmpty, isDineIn, restaurant, usesDeliveryFulfilment } = OrderingContextStore;
  const { tableNumber } = fulfilmentOrEmpty;
  if (usesDeliveryFulfilment) {
    const { deliveryAddress } = DeliveryStore;
    return deliveryAddress && `Delivery to ${deliveryAddress.formattedStreet}`;
  }
  if (!restaurant) return undefined;
  if (!isDineIn) return `Pick up from ${restaurant.formattedName}`;
  // The table of a guest who was away for hours is forgotten.
  return `${tableNumber ? `Table ${tableNumber}` : "Dine in"} at ${restaurant.formattedName}`;
}
