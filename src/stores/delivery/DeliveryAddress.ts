import { type Instance, type SnapshotIn, types } from "mobx-state-tree";

/** Where the food goes. */
export const DeliveryAddress = types
  .model("DeliveryAddress", {
    /** The house number first. */
    street: types.string,
    suburb: types.string,
    unit: types.maybeNull(types.string),
    postcode: types.maybeNull(types.string),
    state: types.string,
    country: types.maybeNull(types.string),
    longitude: types.number,
    latitude: types.number,
  })
  .views((self) => ({
    get formattedStreet(): string {
      return self.unit ? `${self.unit}/${self.street}` : self.street;
    },
    get formattedSuburbStatePostcode(): string {
      return formatSuburbStatePostcode(self);
    },
    /** Leads to the same door. Not every source of addresses names the country. */
    isEqual(other: DeliveryAddressRecord): boolean {
      return LOCATING_FIELDS.every((field) => (self[field] ?? null) === (other[field] ?? null));
    },
  }))
  .views((self) => ({
    get formattedAddress(): string {
      return `${self.formattedStreet}, ${self.formattedSuburbStatePostcode}`;
    },
  }));

export interface DeliveryAddress extends Instance<typeof DeliveryAddress> {}

export interface DeliveryAddressRecord extends SnapshotIn<typeof DeliveryAddress> {}

/** "Fitzroy, Victoria 3065", without what the address lacks. */
export function formatSuburbStatePostcode(address: {
  suburb?: string | null;
  state: string;
  postcode?: string | null;
}): string {
  const place = address.suburb ? `${address.suburb}, ${address.state}` : address.state;
  return address.postcode ? `${place} ${address.postcode}` : place;
}

const LOCATING_FIELDS = ["street", "suburb", "unit", "postcode", "state", "longitude", "latitude"] as const;
