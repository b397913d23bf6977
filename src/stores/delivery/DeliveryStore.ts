import { reaction } from "mobx";
import {
  addDisposer,
  applySnapshot,
  cast,
  getRoot,
  getSnapshot,
  type Instance,
  type SnapshotIn,
  toGenerator,
  types,
} from "mobx-state-tree";
import type { RootStore } from "../RootStore";
import { endFlows, storeFlow } from "../storeFlow";
import { addressing } from "./addressing";
import { type Deliverability, DeliveryFields } from "./DeliveryFields";
import { deliverySlots } from "./deliverySlots";
import { estimating } from "./estimating";
import { followCart } from "./followCart";
import { followRefusal } from "./followRefusal";
import { keptAddress, keptSearches } from "./keptAddresses";

const Delivery = DeliveryFields.views(deliverySlots).actions(estimating).actions(addressing);

export interface Delivery extends Instance<typeof Delivery> {}

/** Where the order is delivered, and who can do it. */
export const DeliveryStore = Delivery.named("DeliveryStore")
  .props({
    /** An address that the guest is trying. The order knows nothing of it. */
    trial: types.maybe(Delivery),
  })
  .actions((self) => ({
    /** A copy to try an address on, with all the actions of this store. */
    startTrial(): Delivery {
      const trial = Delivery.create();
      self.trial = trial;
      replace(trial, getSnapshot(self), self.deliverability);
      return trial;
    },
    /** The order takes over what was tried. */
    confirmTrial(): void {
      const trial: Delivery | undefined = self.trial;
      if (trial) replace(self, getSnapshot(trial), trial.deliverability);
    },
    dropTrial(): void {
      self.trial = undefined;
    },

    /** Forgets the delivery, but not what was searched for. */
    clearSessionData(): void {
      replace(self, { previousSearches: getSnapshot(self.previousSearches) });
      keptAddress.write(self, null);
    },

    restorePreviousSearches: storeFlow(self, function* () {
      const searches = yield* toGenerator(keptSearches.read(self));
      if (searches) self.previousSearches = cast(searches);
    }),

    /** The last address chosen on this device. A start doesn't do it by itself. */
    restoreDeliveryAddress: storeFlow(self, function* () {
      const address = yield* toGenerator(keptAddress.read(self));
      if (address) self.deliveryAddress = cast(address);
    }),
  }))
  .actions((self) => ({
    afterAttach(): void {
      self.restorePreviousSearches();

      const takeSavedAddress = reaction(
        () => {
          const { profile } = getRoot<RootStore>(self).MemberStore;
          return self.deliveryAddress ? undefined : profile?.latestAddress;
        },
        (address) => address && self.setDeliveryAddress(address, { saveToPreviousSearch: false }),
        { fireImmediately: true },
      );
      addDisposer(self, takeSavedAddress);
      addDisposer(self, followCart(self));
      addDisposer(self, followRefusal(self));
    },
  }));

/** An answer that is on its way can't be taken over: it is asked for again. */
function replace(
  delivery: Delivery,
  snapshot: SnapshotIn<typeof Delivery>,
  deliverability?: Deliverability,
): void {
  const isAsking = delivery.loading || deliverability?.state === "asking";
  endFlows(delivery);
  applySnapshot(delivery, snapshot);
  delivery.deliverability = deliverability;
  if (isAsking && delivery.deliveryAddress) delivery.getDeliveryEstimate();
}
