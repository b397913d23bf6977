/*
 * Tells whether a daypart can be ordered from at the moment that counts for the order, and words
 * the alert that names the products dropped once their daypart has ended.
 */
import { SCHEDULE_TYPES } from "@/constants";
import { dayjs } from "@/time/dayjs";
import { type Daypart, isDaypartAvailable } from "@/time/daypart";
import type { RootStore } from "../RootStore";

/** At the time of a scheduled pick-up, else now. Catering knows no dayparts. */
export function isOrderable(daypart: Daypart, { MenuStore, OrderingContextStore }: RootStore): boolean {
  const { fulfilmentOrEmpty, isCateringOrder, isPickUp, restaurant } = OrderingContextStore;
  if (isCateringOrder || MenuStore.isCateringMenu) return true;
  const { schedule, time } = fulfilmentOrEmpty;
  const isScheduled = isPickUp && schedule === SCHEDULE_TYPES.SCHEDULED;
  // A scheduled pick-up without a time yet is judged by the present moment, as is any order that
  // isn't a pick-up.
  return isDaypartAvailable(daypart, (isScheduled && time) || Date.now(), restaurant?.timezone);
}

/** The alert about products whose daypart is over. */
export function daypartNotice({ endTime }: Daypart, names: readonly string[]) {
  // An endTime of "14:30" is shown as "2:30pm".
  const availableUntil = dayjs(endTime, "HH:mm").format("h:mma");
  const intro = `Some items were removed from your cart because they're no longer available (available until ${availableUntil}):`;
  return {
    title: "Your order has been changed",
    dismissText: "OKAY",
    body: [intro, "", ...names].join("\r\n"),
  };
}
