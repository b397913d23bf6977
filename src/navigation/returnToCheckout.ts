import { CommonActions } from "@react-navigation/native";
import type { RootStore } from "@/stores/RootStore";
import type { NavigationHandle } from "./navigationService";

/**
 * For a navigator that has just been drawn. Android makes the app's window anew when text size or language change, and
 * what comes of a payment has to be read there.
 */
export function returnToCheckout(
  navigator: NavigationHandle,
  { GroupOrderStore, OrderStore }: RootStore,
): void {
  if (!OrderStore.needsScreen) return;
  const checkout = CommonActions.navigate(GroupOrderStore.isGroupInvitee ? "CartSheet" : "Payments");
  // Without a screen that it comes from, it would wait for the end of this very checkout.
  navigator.dispatch({ ...checkout, source: navigator.getCurrentRoute()?.key });
}
