import type { RootStore } from "../RootStore";

/** The time on the bar above a tab's sheet. */
export function describeOrderTime({ DeliveryStore, OrderingContextStore }: RootStore): string {
  const { fulfilment, fulfilmentOrEmpty, isDelivery } = OrderingContextStore;
  if (isDelivery) return DeliveryStore.formattedDeliveryTimePreference;
  if (fulfilment && "formattedCateringOrderDate" in fulfilment) {
    return fulfilment.formattedCateringOrderDate + fulfilment.formattedCateringOrderTime;
  }
  return fulfilmentOrEmpty.isAsap ? "ASAP" : fulfilmentOrEmpty.formattedOrderTime || "12:00 PM";
}
