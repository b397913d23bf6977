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
      const place = `${self.suburb}, ${self.state}`;
      return self.postcode ? `${place} ${self.postcode}` : place;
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

const LOCATING_FIELDS = ["street", "suburb", "unit", "postcode", "state", "longitude", "latitude"] as const;
