import { format24Hour } from "@/time/dateTime";
import { dayjs } from "@/time/dayjs";
import { instantOf, wallClockAt } from "@/time/timeZones";
import type { Restaurant } from "../restaurants/Restaurant";

/**
 * When a catering order is due. Of `pickupTime`, a date-time, only what the clocks at the restaurant show then
 * counts: the clocks may change between its date and `pickupDate`, "YYYY-MM-DD".
 */
export function cateringPickupInstant(
  pickupDate: string,
  pickupTime: string,
  restaurant: Pick<Restaurant, "clockZone"> | undefined,
): number {
  const time = format24Hour(wallClockAt(pickupTime, restaurant?.clockZone));
  return instantOf(dayjs.utc(pickupDate), time, restaurant?.clockZone);
}
