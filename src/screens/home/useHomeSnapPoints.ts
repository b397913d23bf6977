import { useContext, useMemo } from "react";
import { useWindowDimensions } from "react-native";
import { calculateRestSheetHeight, type HomeContents } from "@/components/ui/homeLayout";
import { LostHeightContext } from "@/components/ui/Sheet";
import { useSheetSnapPoints } from "@/components/ui/useSheetSnapPoints";
import { ORDER_PICKER_COMPACT, ORDER_PICKER_EXPANDED } from "@/constants";

/** The sheet's two heights. It rests lower where the hero has past orders to show, and clear of the cart's button. */
export function useHomeSnapPoints(contents: HomeContents): [rest: number, expanded: number] {
  const { width: screenWidth, height: screenHeight } = useWindowDimensions();
  const [availableHeight, expanded] = useSheetSnapPoints(ORDER_PICKER_EXPANDED, ORDER_PICKER_COMPACT);
  const lostHeight = useContext(LostHeightContext);
  const room = { availableHeight: availableHeight - lostHeight, screenWidth, screenHeight };
  // The sheet itself takes the lost height off again.
  const rest = calculateRestSheetHeight({ ...contents, ...room }) + lostHeight;
  return useMemo(() => [rest, expanded], [rest, expanded]);
}
