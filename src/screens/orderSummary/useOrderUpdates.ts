import { WEBSOCKET_DATA_TYPE } from "@/constants";
import { useWebsocketConnection } from "@/services/websocket/useWebsocketConnection";
import { useRootStore } from "@/stores/RootStoreContext";
import { findUnderWay } from "./orderProgress";

/** Writes the server's news into the order on screen. They name none: while another may be meant, the server is asked. */
export function useOrderUpdates(): void {
  const stores = useRootStore();
  const { PastOrdersStore } = stores;
  useWebsocketConnection({
    eventName: WEBSOCKET_DATA_TYPE.ORDER_STATUS_UPDATE,
    onWebsocketMessage({ status, driverName, driverPhone }) {
      const { currentActiveOrder } = PastOrdersStore;
      if (findUnderWay(stores).some((order) => order !== currentActiveOrder)) {
        PastOrdersStore.loadOrders();
        return;
      }
      if (status) PastOrdersStore.setCurrentActiveOrderStatus(status);
      PastOrdersStore.setCurrentActiveOrderDriverDetails(asText(driverName), asText(driverPhone));
    },
  });
}

function asText(value: unknown): string | undefined {
  return typeof value === "string" ? value : undefined;
}
