import type { PlaceDetails, Prediction } from "@/services/places";
import type { DeliveryAddressRecord } from "@/stores/delivery/DeliveryAddress";

export type Coordinates = { latitude: number; longitude: number };

/** An address that the guest has used before. */
export type PredefinedPlace = { description: string; address: DeliveryAddressRecord };

export type CurrentLocationPlace = { description: string } & Pick<PlaceDetails, "geometry">;

/** A row of the search. */
export type Place = Prediction | PredefinedPlace | CurrentLocationPlace;
