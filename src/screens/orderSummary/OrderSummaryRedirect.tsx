/*
 * Draws nothing: once mounted, it passes the navigation and the confirmation state to
 * leaveForConfirmation, which picks the screen that comes instead.
 */
import { useEffect } from "react";
import { useRootStore } from "@/stores/RootStoreContext";
import { leaveForConfirmation, type SummaryNavigation } from "./leaveForConfirmation";

export function OrderSummaryRedirect({ navigation }: { navigation: SummaryNavigation }) {
  const { OrderConfirmationState } = useRootStore();
  useEffect(
    () => leaveForConfirmation(navigation, OrderConfirmationState),
    [navigation, OrderConfirmationState],
  );
  return null;
}
