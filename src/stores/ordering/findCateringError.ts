import { DATE_TIME_FORMATS } from "@/constants";
import { format24Hour } from "@/time/dateTime";
import { minuteNow } from "@/time/minuteNow";
import { wallClockAt } from "@/time/timeZones";
import type { Restaurant } from "../restaurants/Restaurant";
import { cateringPickupInstant } from "./cateringPickupInstant";
import type { OrderSettings } from "./validateSettings";

/** Why the restaurant can't cater then: the most telling reason, or else `otherError`. Its own clocks count. */
export function findCateringError(
  { cateringPickupDate, cateringPickupTime, pickupDate }: OrderSettings,
  restaurant: Restaurant | undefined,
  orderCents: number,
  otherError: string | undefined,
): string | undefined {
  if (!restaurant?.cateringEnabled) {
    return "Sorry, this restaurant does not offer catering. Please select another restaurant.";
  }
  const isSlotChosen = cateringPickupDate && cateringPickupTime;
  const instant = isSlotChosen
    ? cateringPickupInstant(cateringPickupDate, cateringPickupTime, restaurant)
    : pickupDate;
  if (!instant) return otherError;

  const pickup = wallClockAt(instant, restaurant.clockZone);
  const pickupDay = pickup.format(DATE_TIME_FORMATS.DATE_API_FORMAT);
  if (isSlotChosen && restaurant.getBlockedTimeSlotsForDate(pickupDay).includes(format24Hour(pickup))) {
    return "This time slot is not available. Please select a different time.";
  }

  const today = wallClockAt(minuteNow(), restaurant.clockZone).startOf("day");
  const daysAhead = pickup.startOf("day").diff(today, "day");
  // A day without rules of its own has no limits.
  if (restaurant.todaysCateringWindow) {
    const { cateringPickupWindowStartsInDays: firstDay, cateringPickupWindowDurationDays: duration } =
      restaurant.todaysCateringWindow;
    if (daysAhead < firstDay || daysAhead > firstDay + duration) {
      return "Sorry, the time you picked is not available. Please pick another time.";
    }
  }
  if (restaurant.isSameDayCateringPastCutoff(pickupDay)) {
    return "Same-day catering is no longer available today. Please select another pickup date.";
  }

  const limit = restaurant.effectiveCateringMaxOrderValue;
  const isShortNotice = restaurant.cateringShortLeadTimes && (daysAhead === 0 || daysAhead === 1);
  if (!otherError && isShortNotice && limit !== null && orderCents / 100 >= limit) {
    return `Same-day and next-day catering orders are limited to under $${limit}. Please reduce your order or select a later pickup date.`;
  }
  return otherError;
}
