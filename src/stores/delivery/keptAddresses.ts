import { keptOnDevice } from "../keptOnDevice";
import { DeliveryAddress, type DeliveryAddressRecord } from "./DeliveryAddress";

export const keptAddress = keptOnDevice({ key: "DeliveryAddress", fits: isAddress });

export const keptSearches = keptOnDevice({
  key: "PreviousSearches",
  fits: (value): value is DeliveryAddressRecord[] => Array.isArray(value) && value.every(isAddress),
});

function isAddress(value: unknown): value is DeliveryAddressRecord {
  return DeliveryAddress.is(value);
}
