import { cast, getEnv, getRoot, getSnapshot } from "mobx-state-tree";
import { ORDER_TIMES } from "@/constants";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { DeliveryAddress, type DeliveryAddressRecord } from "./DeliveryAddress";
import type { DeliveryFields } from "./DeliveryFields";
import type { estimating } from "./estimating";
import { keptAddress, keptSearches } from "./keptAddresses";

/** A place without a suburb is known by its state. */
export type FoundAddress = Omit<DeliveryAddressRecord, "suburb"> & { suburb?: string | null };

const PREVIOUS_SEARCHES_KEPT = 5;

/** Where the order goes, and what the restaurant and the driver have to know. */
export const addressing = (self: DeliveryFields & ReturnType<typeof estimating>) => {
  /** An address on trial goes under the store's own keys. */
  const getKeeper = (): object => getRoot<RootStore>(self).DeliveryStore;

  function rememberSearch(address: DeliveryAddress): void {
    const others = self.previousSearches.filter((other) => !other.isEqual(address));
    const searches = [address, ...others]
      .slice(0, PREVIOUS_SEARCHES_KEPT)
      .map((search) => getSnapshot(search));
    self.previousSearches = cast(searches);
    keptSearches.write(getKeeper(), searches);
  }

  return {
    /**
     * Takes a copy, and asks who can deliver there. Ends with the answer. Unit and notes, which are typed later, stay with
     * their building.
     */
    setDeliveryAddress(address: FoundAddress, { saveToPreviousSearch = true } = {}): Promise<void> {
      const chosen = DeliveryAddress.create({ ...address, suburb: address.suburb || address.state });
      const before = self.deliveryAddress?.isSameBuilding(chosen) ? self.deliveryAddress : undefined;
      const unit = chosen.unit ?? before?.unit ?? null;
      if (!before) self.deliveryNotes = undefined;
      self.deliveryAddress = chosen;
      self.preferredDeliveryTime = ORDER_TIMES.ASAP;
      keptAddress.write(getKeeper(), getSnapshot(chosen));
      if (chosen.postcode && saveToPreviousSearch) rememberSearch(chosen);
      self.deliveryAddress.unit = unit;
      // The last answer was about another address.
      self.deliverability = undefined;
      return self.getDeliveryEstimate();
    },

    /** Completes the address with a house number. The restaurants that deliver there stay the same. */
    setDeliveryStreet(street: string): void {
      if (!self.deliveryAddress) {
        getEnv<StoreEnvironment>(self).logger.warn("Cannot set street without delivery address selected");
        return;
      }
      self.deliveryAddress.street = street;
      rememberSearch(self.deliveryAddress);
    },
    /** An empty text takes the unit away. */
    setDeliveryUnit(unit: string): void {
      if (!self.deliveryAddress) throw new Error("Cannot set unit before delivery address has been set");
      self.deliveryAddress.unit = unit || null;
    },
    setDeliveryNotes(notes: string): void {
      self.deliveryNotes = notes;
    },
    setPreferredDeliveryTime(time: Date | typeof ORDER_TIMES.ASAP): void {
      self.preferredDeliveryTime = time;
    },
  };
};
