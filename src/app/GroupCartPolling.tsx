import { compareStructural, reaction } from "mobx";
import { useEffect } from "react";
import { NAVIGATION } from "@/constants";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";
import type { NavigatorRef } from "./navigatorRef";

/** Here the host pays or looks at what was ordered: nothing may be added. */
const ROUTES_WITHOUT_POLLING: string[] = [
  NAVIGATION.PAYMENTS,
  NAVIGATION.ADD_GIFT_CARD,
  NAVIGATION.ADD_PAYMENT_METHOD,
  NAVIGATION.ORDER_SUMMARY,
];

type GroupCartPollingProps = { navigatorRef: NavigatorRef };

/** Draws nothing: it starts looking for the guests' carts when this device becomes the host's. */
export function GroupCartPolling({ navigatorRef }: GroupCartPollingProps) {
  const Store = useRootStore();

  useEffect(() => {
    const { GroupOrderStore } = Store;
    return reaction(
      () => [GroupOrderStore.isInGroup, GroupOrderStore.isGroupInvitee],
      () => handleGroupCartPolling({ Store, routeName: navigatorRef.current?.getCurrentRoute()?.name }),
      { equals: compareStructural, fireImmediately: true },
    );
  }, [Store, navigatorRef]);

  return null;
}

/** Each route change counts as a new start: the next look comes after a whole interval. */
export function handleGroupCartPolling({ Store, routeName }: { Store: RootStore; routeName?: string }): void {
  const { GroupOrderStore } = Store;
  if (!routeName || !GroupOrderStore.isInGroup || GroupOrderStore.isGroupInvitee) return;
  if (ROUTES_WITHOUT_POLLING.includes(routeName)) GroupOrderStore.stopGroupCartsPolling();
  else GroupOrderStore.startGroupCartsPolling();
}
