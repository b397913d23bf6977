import { reaction } from "mobx";
import { getRoot } from "mobx-state-tree";
import type { RootStore } from "../RootStore";
import type { Delivery } from "./DeliveryStore";

const RETRY_INTERVAL = 15_000;

/**
 * Asks again while a cart waits for a delivery: drivers come back, restaurants open, and an answer may be lost. Gives what
 * ends that.
 */
export function followRefusal(delivery: Delivery): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;

  const stopFollowing = reaction(
    () => {
      const { CartStore, OrderingContextStore } = getRoot<RootStore>(delivery);
      if (CartStore.isEmpty || !OrderingContextStore.usesDeliveryFulfilment) return false;
      return !!delivery.deliveryAddress && !(delivery.allowCheckout && delivery.deliveryRestaurant);
    },
    (isWaiting) => {
      clearInterval(timer);
      if (!isWaiting) return;
      // An order that was put back comes without an answer.
      if (!delivery.deliverability) delivery.refreshDeliveryEstimate();
      timer = setInterval(delivery.refreshDeliveryEstimate, RETRY_INTERVAL);
    },
  );
  return () => {
    clearInterval(timer);
    stopFollowing();
  };
}
