/*
 * Tells whether the window is higher than 750, following its changes.
 */
import { useWindowDimensions } from "react-native";

export function useIsTallWindow(): boolean {
  return useWindowDimensions().height > 750;
}
