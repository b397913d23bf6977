import { NAVIGATION } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import type { OrderConfirmationState } from "@/stores/checkout/OrderConfirmationState";

export type SummaryNavigation = ScreenProps<"OrderSummary">["navigation"];

/** From the status screen to the confirmation of the last order, or to the list of orders if none is held. */
export function leaveForConfirmation(
  navigation: SummaryNavigation,
  { isHeld }: OrderConfirmationState,
): void {
  if (isHeld) navigation.replace(NAVIGATION.ORDER_CONFIRMATION);
  else navigation.popTo(NAVIGATION.PAST_ORDERS);
}
