import { useMemo } from "react";
import { useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { calculateSheetHeight } from "@/constants";

/** The two heights of a tab's sheet. An offset is what stays in sight of the backdrop at that height. */
export function useSheetSnapPoints(lowerOffset: number, upperOffset: number): [lower: number, upper: number] {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const lower = calculateSheetHeight(height, top, bottom, lowerOffset);
  const upper = calculateSheetHeight(height, top, bottom, upperOffset);
  return useMemo(() => [lower, upper], [lower, upper]);
}
