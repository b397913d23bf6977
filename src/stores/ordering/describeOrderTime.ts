import type { RootStore } from "../RootStore";

/** The time on the bar above a tab's sheet. */
export function describeOrderTime({ DeliveryStore, OrderingContextStore }: RootStore): string {
  const { fulfilment, fulfilmentOrEmpty, isDelivery, isDineIn } = OrderingContextStore;
  if (isDelivery) return DeliveryStore.formattedDeliveryTimePreference;
  if (fulfilment && "formattedCateringOrderDate" in fulfilment) {
    return fulfilment.formattedCateringOrderDate + fulfilment.formattedCateringOrderTime;
  }
  // Once there is a table, the bar names that.
  return isDineIn ? "No table selected" : (fulfilmentOrEmpty.formattedOrderTime ?? "");
}
