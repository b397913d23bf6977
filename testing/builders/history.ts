import type { ActiveOrderRecord } from "../../src/stores/history/ActiveOrder";
import type { PastOrderItem, PastOrderRecord } from "../../src/stores/history/PastOrder";

/** A burger that was picked up and paid by card. */
export function aPastOrderRecord(record: Partial<PastOrderRecord> = {}): PastOrderRecord {
  return {
    id: "past-1",
    date: "2024-03-01T01:00:00Z",
    orderType: "PICK_UP",
    orderTotal: 15.45,
    orderItems: [anOrderedItem()],
    ...record,
  };
}

/** A burger on its way to the member. */
export function anActiveOrderRecord(record: Partial<ActiveOrderRecord> = {}): ActiveOrderRecord {
  return {
    id: "active-1",
    status: "CREATED",
    date: "2024-03-05T01:00:00Z",
    estimatedDeliveryTime: null,
    deliveryTrackingUrl: null,
    orderItems: [anOrderedItem()],
    pickupTime: null,
    orderType: "DELIVERY",
    driverName: null,
    driverPhone: null,
    table: null,
    lastUpdatedTime: null,
    restaurantId: "274",
    restaurant: null,
    orderTotal: 15.45,
    deliveryFee: 500,
    orderTotalSplitArray: null,
    ...record,
  };
}

/** A burger without options. */
export function anOrderedItem(orderItem: Partial<PastOrderItem> = {}): PastOrderItem {
  return {
    uuid: "item-1",
    productId: "1000402",
    productName: "Bacon + Cheese Burger",
    name: "Bacon + Cheese Burger",
    quantity: 1,
    price: 15.45,
    choices: [],
    ...orderItem,
  };
}
