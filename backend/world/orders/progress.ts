import type { Tracking } from "../../tracking";
import type { World } from "../createWorld";
import { isDelivery } from "../orderTypes";
import type { Schema } from "../schemaTypes";
import type { PlacedOrder } from "./PlacedOrder";

/** The kitchen and the couriers are quick, so that a developer sees the end of an order. */
const stepDuration = 20_000;
/** How long a delivery that has arrived stays among the active orders. */
const lingerDuration = 15 * 60_000;

const courier = { driverName: "Sam", driverPhone: "0491570110" };

/** The statuses that an order goes through. */
export function progressOf(orderType: Schema<"OrderType">): readonly [string, ...string[]] {
  return isDelivery(orderType) ? deliverySteps : kitchenSteps;
}

const kitchenSteps = ["RECEIVED", "PROCESSED", "SERVED_BY_KITCHEN"] as const;
const deliverySteps = [
  "CREATED",
  "ACCEPTED",
  "ENROUTE_TO_PICKUP",
  "ARRIVED_AT_STORE",
  "PICKED_UP",
  "ENROUTE_TO_DROPOFF",
  "ARRIVED_AT_CONSUMER",
  "DROPPED_OFF",
] as const;

export type DeliveryStep = (typeof deliverySteps)[number];

/** Brings every order to where it is by now, and tells its member's apps when it moved. */
export function moveOrdersOn(world: World, now: Date, tracking: Pick<Tracking, "send">): void {
  for (const member of world.members) {
    for (const order of member.orders.filter((order) => !isFinished(order))) {
      const status = statusAt(order, now);
      if (status === order.status) continue;
      Object.assign(order, { status, lastUpdatedTime: now.toISOString() });
      if (isDelivery(order.orderType)) Object.assign(order, courier);
      const { driverName, driverPhone } = order;
      tracking.send(member.id, {
        websocketEventType: "ORDER_STATUS_UPDATE",
        status,
        driverName,
        driverPhone,
      });
    }
  }
}

export function isActive(order: PlacedOrder, now: Date): boolean {
  if (!isFinished(order)) return true;
  const age = now.getTime() - Date.parse(order.lastUpdatedTime ?? order.date);
  return isDelivery(order.orderType) && age < lingerDuration;
}

export function isFinished({ orderType, status }: PlacedOrder): boolean {
  return status === progressOf(orderType).at(-1);
}

function statusAt({ orderType, date, pickupTime }: PlacedOrder, now: Date): string {
  const steps = progressOf(orderType);
  // Nobody begins with tomorrow's order today.
  const begun = Math.max(Date.parse(date), Date.parse(pickupTime ?? date) - 30 * 60_000);
  const step = Math.floor((now.getTime() - begun) / stepDuration);
  return steps[Math.min(Math.max(step, 0), steps.length - 1)] ?? steps[0];
}
