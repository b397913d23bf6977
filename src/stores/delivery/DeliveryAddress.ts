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
  .views((self) => {
    const agreesOn = (fields: readonly (keyof DeliveryAddressRecord)[], other: DeliveryAddressRecord) =>
      fields.every((field) => (self[field] ?? null) === (other[field] ?? null));
    return {
      get formattedStreet(): string {
        return self.unit ? `${self.unit}/${self.street}` : self.street;
      },
      get formattedSuburbStatePostcode(): string {
        return formatSuburbStatePostcode(self);
      },
      /** Leads to the same door. Not every source of addresses names the country. */
      isEqual(other: DeliveryAddressRecord): boolean {
        return agreesOn(["street", "suburb", "unit", "postcode", "state", "longitude", "latitude"], other);
      },
      /** Sources of addresses differ in how they write a state, and in the last decimals of a position. */
      isSameBuilding(other: DeliveryAddressRecord): boolean {
        return agreesOn(["street", "suburb", "postcode"], other);
      },
    };
  })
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
