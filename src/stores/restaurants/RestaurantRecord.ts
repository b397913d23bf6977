import type { ResultOf } from "@/services/api/graphql";
import type { GET_RESTAURANTS } from "./restaurantQueries";

type AnsweredRestaurant = ResultOf<typeof GET_RESTAURANTS>["restaurants"][number];

/** A restaurant as the server sends it. */
export type RestaurantRecord = Pick<
  AnsweredRestaurant,
  "id" | "name" | "latitude" | "longitude" | "address" | "openingHours" | "utcOffset"
> &
  Partial<Omit<AnsweredRestaurant, "facilities" | "cateringBlockedTimeslots">> & {
    facilities?: Readonly<Record<string, boolean>>;
    /** By restaurant id. */
    cateringBlockedTimeslots?: Readonly<Record<string, readonly BlockedDay[]>> | null;
  };

/** `date` is "YYYY-MM-DD", the times are "HH:mm". */
export type BlockedDay = { date: string; blockTimeSlots?: readonly string[] };

export type Address = AnsweredRestaurant["address"];
export type Holiday = AnsweredRestaurant["allHolidays"][number];
export type OpeningHours = AnsweredRestaurant["openingHours"][number];
/** Whether the restaurant is on a delivery platform, and where. */
export type DeliveryService = NonNullable<DeliveryServices["uberEats"]>;
export type DeliveryServices = NonNullable<AnsweredRestaurant["deliveryServices"]>;
export type CateringWindow = AnsweredRestaurant["cateringWindow"][number];
export type Threshold = AnsweredRestaurant["thresholds"][number];

const REQUIRED_FIELDS = [
  "id",
  "name",
  "latitude",
  "longitude",
  "address",
  "openingHours",
  "utcOffset",
] as const satisfies (keyof RestaurantRecord)[];

/** Nothing works without the required fields. Free-form ones are taken at the server's word. */
export function isRestaurantRecord(
  restaurant: AnsweredRestaurant,
): restaurant is AnsweredRestaurant & RestaurantRecord {
  return REQUIRED_FIELDS.every((field) => restaurant[field] != null);
}
