import { useMemo } from "react";
import { useWindowDimensions } from "react-native";
import { calculateRestSheetHeight } from "@/components/ui/homeLayout";
import { useSheetSnapPoints } from "@/components/ui/useSheetSnapPoints";
import { ORDER_PICKER_COMPACT, ORDER_PICKER_EXPANDED } from "@/constants";

/** The sheet's two heights. It rests lower where the hero has past orders to show. */
export function useHomeSnapPoints(hasRecentOrders: boolean): [rest: number, expanded: number] {
  const { width: screenWidth, height: screenHeight } = useWindowDimensions();
  const [availableHeight, expanded] = useSheetSnapPoints(ORDER_PICKER_EXPANDED, ORDER_PICKER_COMPACT);
  const rest = calculateRestSheetHeight({ availableHeight, screenWidth, screenHeight, hasRecentOrders });
  return useMemo(() => [rest, expanded], [rest, expanded]);
}
