import { WEBSOCKET_DATA_TYPE } from "@/constants";
import { useWebsocketConnection } from "@/services/websocket/useWebsocketConnection";
import { useRootStore } from "@/stores/RootStoreContext";

/** Writes the server's news into the order on screen. They name no order. */
export function useOrderUpdates(): void {
  const { PastOrdersStore } = useRootStore();
  useWebsocketConnection({
    eventName: WEBSOCKET_DATA_TYPE.ORDER_STATUS_UPDATE,
    onWebsocketMessage({ status, driverName, driverPhone }) {
      if (status) PastOrdersStore.setCurrentActiveOrderStatus(status);
      PastOrdersStore.setCurrentActiveOrderDriverDetails(asText(driverName), asText(driverPhone));
    },
  });
}

function asText(value: unknown): string | undefined {
  return typeof value === "string" ? value : undefined;
}
