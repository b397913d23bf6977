import type { IconName } from "@/components/ui/icons";
import type { OrderCardLine } from "@/components/ui/OrderCard";
import { DATE_TIME_FORMATS, ORDER_TYPES } from "@/constants";
import type { PastOrder } from "@/stores/history/PastOrder";
import { wallClockAt } from "@/time/timeZones";

const ORDER_TYPE_LABELS: Partial<Record<string, string>> = {
  [ORDER_TYPES.DELIVERY]: "Delivery",
  [ORDER_TYPES.PICK_UP]: "Pickup",
  [ORDER_TYPES.CATERING]: "Pickup",
  [ORDER_TYPES.DINE_IN]: "Dine-in",
};

const ORDER_TYPE_ICONS: Partial<Record<string, IconName>> = {
  [ORDER_TYPES.PICK_UP]: "pickupOrder",
  [ORDER_TYPES.CATERING]: "pickupOrder",
  [ORDER_TYPES.DINE_IN]: "dineInOrder",
};

/** "Delivery order #7F3A". A restaurant goes by another number, which the history doesn't tell: "Pickup order". */
export function getActiveOrderTitle({
  id,
  isDelivery,
  orderType,
}: Pick<PastOrder, "id" | "isDelivery" | "orderType">): string {
  const title = `${ORDER_TYPE_LABELS[orderType ?? ""] ?? "Order"} order`;
  return isDelivery ? `${title} #${id.slice(-4).toUpperCase()}` : title;
}

export function getOrderIcon({ orderType }: Pick<PastOrder, "orderType">): IconName | undefined {
  return ORDER_TYPE_ICONS[orderType ?? ""];
}

/** When and where the guest gets an order that isn't brought to their door. */
export function describeHandover({
  formattedPickupTime,
  isDelivery,
  restaurant,
  table,
}: Pick<PastOrder, "formattedPickupTime" | "isDelivery" | "restaurant" | "table">): string[] {
  if (isDelivery) return [];
  const handover = table ? `Table ${table}` : formattedPickupTime && `Pick up ${formattedPickupTime}`;
  return [handover || [], restaurant?.formattedName ?? []].flat();
}

export function formatOrderPrice(dollars: number | null): string {
  return dollars ? `$${dollars.toFixed(2)}` : "";
}

/** "14 Oct 2024", by the restaurant's clock. Empty for an order that came without a date. */
export function formatOrderDate({ clockZone, date }: Pick<PastOrder, "clockZone" | "date">): string {
  return date.getTime() > 0 ? wallClockAt(date, clockZone).format(DATE_TIME_FORMATS.DATE_STRING_SIMPLE) : "";
}

/** The lines that unfold under a card. */
export function formatOrderItems(order: Pick<PastOrder, "formattedOrderItems">): OrderCardLine[] {
  return order.formattedOrderItems.map(
    ({ product, productChoices, productQuantity, price, formattedKilojoules }) => ({
      id: product.id || undefined,
      quantity: productQuantity || 1,
      name: product.name || "Unknown Item",
      modifiers: productChoices.map(({ name, quantity }) => (quantity > 1 ? `${name} x${quantity}` : name)),
      price,
      calories: formattedKilojoules,
    }),
  );
}
