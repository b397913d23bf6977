/*
 * Turns the raw status of an order into what the status screen needs: the step to show, whether
 * the order is done, and which deliveries still go on. Nothing is kept here; findUnderWay reads
 * the deliveries from the store and drops those that isOrderDone calls finished.
 */
import { DELIVERY_ORDER_STATES, ORDER_TYPES, ORDER_UPDATE_STATUS } from "@/constants";
import type { ActiveOrder } from "@/stores/history/ActiveOrder";
import type { RootStore } from "@/stores/RootStore";

export type UiState = (typeof DELIVERY_ORDER_STATES)[keyof typeof DELIVERY_ORDER_STATES];

/**
 * Partial over string lets any text be looked up, while satisfies makes the compiler demand an
 * entry for each key of ORDER_UPDATE_STATUS.
 */
const UI_STATES: Partial<Record<string, UiState>> = {
  CREATED: DELIVERY_ORDER_STATES.AWAITING_ORDER_STATE,
  RECEIVED: DELIVERY_ORDER_STATES.AWAITING_ORDER_STATE,
  UNASSIGNED: DELIVERY_ORDER_STATES.PREPARING_ORDER,
  ACCEPTED: DELIVERY_ORDER_STATES.PREPARING_ORDER,
  PROCESSED: DELIVERY_ORDER_STATES.PREPARING_ORDER,
  SERVED_BY_KITCHEN: DELIVERY_ORDER_STATES.PREPARING_ORDER,
  ENROUTE_TO_PICKUP: DELIVERY_ORDER_STATES.PICKING_UP_ORDER,
  ARRIVED_AT_STORE: DELIVERY_ORDER_STATES.PICKING_UP_ORDER,
  PICKED_UP: DELIVERY_ORDER_STATES.DELIVERING_ORDER,
  ENROUTE_TO_DROPOFF: DELIVERY_ORDER_STATES.DELIVERING_ORDER,
  ARRIVED_AT_CONSUMER: DELIVERY_ORDER_STATES.ORDER_ALMOST_DELIVERED,
  DROPPED_OFF: DELIVERY_ORDER_STATES.ORDER_DELIVERED,
  ORDER_SUBMITTED: DELIVERY_ORDER_STATES.UNKNOWN,
  UNKNOWN: DELIVERY_ORDER_STATES.UNKNOWN,
} satisfies Record<keyof typeof ORDER_UPDATE_STATUS, UiState>;

/** The server may know newer ones. */
export function getUiState(status = ""): UiState {
  // The states are numbers, so this needs ??: with || a state of 0 would be lost as well.
  return UI_STATES[status] ?? DELIVERY_ORDER_STATES.UNKNOWN;
}

/** A delivery ends at the door, every other order when the kitchen hands it over. */
export function isOrderDone({ orderType, status }: Pick<ActiveOrder, "orderType" | "status">): boolean {
  const { DROPPED_OFF, SERVED_BY_KITCHEN } = ORDER_UPDATE_STATUS;
  // SERVED_BY_KITCHEN ends a pick-up, but a delivery with that status is still at PREPARING_ORDER.
  return status === (orderType === ORDER_TYPES.DELIVERY ? DROPPED_OFF : SERVED_BY_KITCHEN);
}

/** The deliveries whose news the server sends. */
export function findUnderWay({ PastOrdersStore }: RootStore): ActiveOrder[] {
  return PastOrdersStore.deliveryActiveOrders.filter((order) => !isOrderDone(order));
}
