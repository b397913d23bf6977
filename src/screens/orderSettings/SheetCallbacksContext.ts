/*
 * Hands the sheet's callbacks to the screens inside it by context. The default is null, so a
 * screen drawn outside the provider fails at once with a clear error instead of losing its
 * callbacks silently.
 */
import { createContext, useContext } from "react";
import type { Restaurant } from "@/stores/restaurants/Restaurant";

export type SheetCallbacks = {
  onClose: () => void;
  /** The settings are saved, and the sheet has been told to close. */
  onConfirm?: () => void;
  onRestaurantSelected?: (restaurant: Restaurant) => void;
  onDeliveryAddressConfirmed?: () => void;
};

export const SheetCallbacksContext = createContext<SheetCallbacks | null>(null);

export function useSheetCallbacks(): SheetCallbacks {
  const callbacks = useContext(SheetCallbacksContext);
  if (!callbacks) throw new Error("This screen belongs inside OrderSettingsSheetContent");
  return callbacks;
}
