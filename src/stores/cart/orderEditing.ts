import { getRoot } from "mobx-state-tree";
import type { RootStore } from "../RootStore";
import type { CartFields } from "./CartFields";

/** A placed catering order can be changed. */
export const orderEditing = (self: CartFields) => ({
  get isEditingOrder(): boolean {
    return !!self.orderUuid && getRoot<RootStore>(self).OrderingContextStore.isCateringOrder;
  },
  /** To another time than it was placed for. */
  get hasEditedTime(): boolean {
    const { OrderingContextStore, PastOrdersStore } = getRoot<RootStore>(self);
    const { cateringPickupDateTime } = OrderingContextStore.fulfilmentOrEmpty;
    const pickupTime = self.orderUuid && PastOrdersStore.getCateringOrderById(self.orderUuid)?.pickupTime;
    if (!pickupTime || !cateringPickupDateTime) return false;
    return new Date(pickupTime).getTime() !== new Date(cateringPickupDateTime).getTime();
  },
});
