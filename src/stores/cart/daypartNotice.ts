/*
 * Builds the alert's text from a daypart's end and the product names. The end is read as 24-hour
 * time, so "14:30" is shown as "2:30pm".
 */
import { dayjs } from "@/time/dayjs";
import type { Daypart } from "@/time/daypart";

/** The alert about products whose daypart is over. */
export function daypartNotice({ endTime }: Daypart, names: readonly string[]) {
  const availableUntil = dayjs(endTime, "HH:mm").format("h:mma");
  return {
    title: "Your order has been changed",
    dismissText: "OKAY",
    body: `Some items were removed from your cart because they're no longer available (available until ${availableUntil}):`,
    names,
  };
}
