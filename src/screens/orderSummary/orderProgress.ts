import { DELIVERY_ORDER_STATES, ORDER_TYPES, ORDER_UPDATE_STATUS } from "@/constants";
import type { ActiveOrder } from "@/stores/history/ActiveOrder";
import type { RootStore } from "@/stores/RootStore";

export type UiState = (typeof DELIVERY_ORDER_STATES)[keyof typeof DELIVERY_ORDER_STATES];

export function getUiState(status: string | undefined): UiState {
  switch (status) {
    case ORDER_UPDATE_STATUS.CREATED:
    case ORDER_UPDATE_STATUS.RECEIVED:
      return DELIVERY_ORDER_STATES.AWAITING_ORDER_STATE;
    case ORDER_UPDATE_STATUS.UNASSIGNED:
    case ORDER_UPDATE_STATUS.ACCEPTED:
    case ORDER_UPDATE_STATUS.PROCESSED:
    case ORDER_UPDATE_STATUS.SERVED_BY_KITCHEN:
      return DELIVERY_ORDER_STATES.PREPARING_ORDER;
    case ORDER_UPDATE_STATUS.ENROUTE_TO_PICKUP:
    case ORDER_UPDATE_STATUS.ARRIVED_AT_STORE:
      return DELIVERY_ORDER_STATES.PICKING_UP_ORDER;
    case ORDER_UPDATE_STATUS.PICKED_UP:
    case ORDER_UPDATE_STATUS.ENROUTE_TO_DROPOFF:
      return DELIVERY_ORDER_STATES.DELIVERING_ORDER;
    case ORDER_UPDATE_STATUS.ARRIVED_AT_CONSUMER:
      return DELIVERY_ORDER_STATES.ORDER_ALMOST_DELIVERED;
    case ORDER_UPDATE_STATUS.DROPPED_OFF:
      return DELIVERY_ORDER_STATES.ORDER_DELIVERED;
    default:
      return DELIVERY_ORDER_STATES.UNKNOWN;
  }
}

/** A delivery ends at the door, every other order when the kitchen hands it over. */
export function isOrderDone({ orderType, status }: Pick<ActiveOrder, "orderType" | "status">): boolean {
  const { DROPPED_OFF, SERVED_BY_KITCHEN } = ORDER_UPDATE_STATUS;
  return status === (orderType === ORDER_TYPES.DELIVERY ? DROPPED_OFF : SERVED_BY_KITCHEN);
}

/** The deliveries whose news the server sends. */
export function findUnderWay({ PastOrdersStore }: RootStore): ActiveOrder[] {
  return PastOrdersStore.deliveryActiveOrders.filter((order) => !isOrderDone(order));
}
