import { getRoot } from "mobx-state-tree";
import type { PastOrder } from "../history/PastOrder";
import type { RootStore } from "../RootStore";
import type { CartFields } from "./CartFields";

/** A catering order may be changed after it was placed. */
export const editedOrder = (self: CartFields) => ({
  get isEditingOrder(): boolean {
    return !!self.orderUuid && getRoot<RootStore>(self).OrderingContextStore.isCateringOrder;
  },
  /** As it was placed. Undefined unless one is edited and the history holds it. */
  get editedOrder(): PastOrder | undefined {
    if (!this.isEditingOrder) return undefined;
    return getRoot<RootStore>(self).PastOrdersStore.getCateringOrderById(self.orderUuid ?? "");
  },
  get hasEditedTime(): boolean {
    const placedFor = this.editedOrder?.pickupTime;
    const wantedFor = getRoot<RootStore>(self).OrderingContextStore.fulfilmentOrEmpty.cateringPickupDateTime;
    return !!placedFor && !!wantedFor && placedFor.getTime() !== Date.parse(wantedFor);
  },
});
