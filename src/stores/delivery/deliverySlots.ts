import { computed } from "mobx";
import { type Dayjs, dayjs, type Instant } from "@/time/dayjs";
import { minuteNow } from "@/time/minuteNow";
import type { DeliveryFields } from "./DeliveryFields";

const QUARTER_HOUR = 15 * 60_000;

/** Minutes between the last delivery and closing time. */
const LAST_SLOT_BEFORE_CLOSING = 30;

/** The times for which a delivery can still be had today. */
export const deliverySlots = (self: DeliveryFields) => {
  const earliest = slot(() => {
    const { shortestDeliveryTime } = self;
    return shortestDeliveryTime && roundToNearestFifteenMinutes(shortestDeliveryTime.time);
  });

  const last = slot(() => {
    const now = minuteNow();
    const closingTime = self.deliveryRestaurant?.tradingHoursForPointInTime(now).closingTime;
    if (!closingTime) return null;
    const lastSlot = closingTime.subtract(LAST_SLOT_BEFORE_CLOSING, "minute");
    const rounded = roundToNearestFifteenMinutes(lastSlot, "down");
    return rounded.isBefore(now) ? null : rounded;
  });

  return {
    get earliestDeliverySlot(): Dayjs | null {
      return earliest.get();
    },
    get lastDeliverySlot(): Dayjs | null {
      return last.get();
    },
    get deliveryBoundaries(): { from: Dayjs; to: Dayjs } | null {
      const [from, to] = [earliest.get(), last.get()];
      return from && to && { from, to };
    },
  };
};

/** Whoever shows a slot is drawn again when it moves, not each minute. */
function slot(find: () => Dayjs | null) {
  return computed(find, { equals: (before, after) => before?.valueOf() === after?.valueOf() });
}

/** Clocks everywhere agree on quarter hours. */
function roundToNearestFifteenMinutes(date: Instant, direction: "up" | "down" = "up"): Dayjs {
  const quarters = dayjs(date).valueOf() / QUARTER_HOUR;
  return dayjs((direction === "up" ? Math.ceil(quarters) : Math.floor(quarters)) * QUARTER_HOUR);
}
