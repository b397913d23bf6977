import { compareStructural, reaction } from "mobx";
import {
  addDisposer,
  applySnapshot,
  cast,
  flow,
  getRoot,
  getSnapshot,
  type Instance,
  type SnapshotIn,
  toGenerator,
  types,
} from "mobx-state-tree";
import { getDependencies } from "../environment";
import type { RootStore } from "../RootStore";
import { whileAlive } from "../whileAlive";
import { addressing, keepOnDevice } from "./addressing";
import { DeliveryAddress } from "./DeliveryAddress";
import type { DeliveryEstimate } from "./DeliveryEstimate";
import { DeliveryFields } from "./DeliveryFields";
import { deliverySlots } from "./deliverySlots";
import { estimating } from "./estimating";

export const deliveryStoreInitial = {};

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
      replace(trial, getSnapshot(self), self.deliveryEstimates);
      return trial;
    },
    /** The order takes over what was tried. */
    confirmTrial(): void {
      const trial: Delivery | undefined = self.trial;
      if (trial) replace(self, getSnapshot(trial), trial.deliveryEstimates);
    },
    dropTrial(): void {
      self.trial = undefined;
    },

    /** Forgets the delivery, but not what was searched for. */
    clearSessionData(): void {
      replace(self, { previousSearches: getSnapshot(self.previousSearches) });
      keepOnDevice(self, "DeliveryAddress", null);
    },

    restorePreviousSearches: flow(function* () {
      const { localStorage } = getDependencies(self);
      try {
        const searches = yield* toGenerator(whileAlive(self, localStorage.getItem("PreviousSearches")));
        if (types.array(DeliveryAddress).is(searches)) self.previousSearches = cast(searches);
      } catch {
        // The guest searches again.
      }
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
      // The fee and the discount depend on the cart.
      const followCart = reaction(
        () => getRoot<RootStore>(self).CartStore.orderItemsToOrderInput,
        (orderItems) => {
          const { usesDeliveryFulfilment } = getRoot<RootStore>(self).OrderingContextStore;
          if (usesDeliveryFulfilment && self.deliveryAddress && orderItems.length > 0) {
            self.getDeliveryEstimate();
          }
        },
        { equals: compareStructural },
      );
      addDisposer(self, takeSavedAddress);
      addDisposer(self, followCart);
    },
  }));

/** Estimates are no part of a snapshot. */
function replace(
  delivery: Delivery,
  snapshot: SnapshotIn<typeof Delivery>,
  estimates: readonly DeliveryEstimate[] = [],
): void {
  applySnapshot(delivery, snapshot);
  delivery.deliveryEstimates = estimates;
  delivery.dropRequests();
}
