import { SCHEDULE_TYPES } from "@/constants";
import type { RootStore } from "../RootStore";

const HOUR = 60 * 60 * 1000;
const TABLE_KEPT_MS = 3 * HOUR;
const GROUP_KEPT_MS = 12 * HOUR;

/** For a guest who comes back after so long: what belonged to their last visit mustn't go into an order of today. */
export function forgetVisit(stores: RootStore, awayMs: number): void {
  const { AlertsStore, CartStore, GroupOrderStore, OrderingContextStore, OrderStore } = stores;
  // An order that is being paid stays as it was sent.
  if (OrderStore.needsScreen) return;

  // A host who looked in at breakfast was never away for so long, and couldn't order anything else at lunch.
  const { requestTime } = GroupOrderStore;
  const isLastNights = !!requestTime && Date.now() - requestTime.getTime() >= GROUP_KEPT_MS;
  if (awayMs >= (isLastNights ? TABLE_KEPT_MS : GROUP_KEPT_MS)) GroupOrderStore.forgetGroup();
  if (awayMs >= TABLE_KEPT_MS && !GroupOrderStore.isInGroup) {
    OrderingContextStore.updateSettings({ tableNumber: undefined });
  }

  const { formattedOrderTime, isAsap, time } = OrderingContextStore.fulfilmentOrEmpty;
  if (!OrderingContextStore.isPickUp || isAsap || !time || Date.parse(time) > Date.now()) return;
  OrderingContextStore.updateSettings({ schedule: SCHEDULE_TYPES.ASAP, time: undefined });
  if (CartStore.isEmpty) return;
  AlertsStore.add({
    title: "Your pick-up time has passed",
    body: `You chose ${formattedOrderTime}. Your order is now for as soon as possible, unless you choose another time.`,
  });
}
