import { reaction } from "mobx";
import { getRoot } from "mobx-state-tree";
import { keepTrying } from "@/time/keepTrying";
import type { RootStore } from "../RootStore";
import type { Delivery } from "./DeliveryStore";

/**
 * Asks again while a cart waits for a delivery: drivers come back, restaurants open, and an answer may be lost. Gives what
 * ends that.
 */
export function followRefusal(delivery: Delivery): () => void {
  let stopTrying = () => {};

  const stopFollowing = reaction(
    () => {
      const { CartStore, OrderingContextStore } = getRoot<RootStore>(delivery);
      if (CartStore.isEmpty || !OrderingContextStore.usesDeliveryFulfilment) return false;
      return !!delivery.deliveryAddress && !(delivery.allowCheckout && delivery.deliveryRestaurant);
    },
    (isWaiting) => {
      stopTrying();
      if (!isWaiting) return;
      // An order that was put back comes without an answer.
      if (!delivery.deliverability) delivery.refreshDeliveryEstimate();
      stopTrying = keepTrying(delivery.refreshDeliveryEstimate);
    },
  );
  return () => {
    stopTrying();
    stopFollowing();
  };
}
