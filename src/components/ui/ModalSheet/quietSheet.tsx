import type { BottomSheetBackgroundProps, BottomSheetProps } from "@gorhom/bottom-sheet";
import { View } from "react-native";

/** By itself a sheet is one element to a screen reader, an adjustable "Bottom Sheet" that adjusts nothing. */
export const quietSheet = {
  accessible: false,
  accessibilityLabel: null,
  accessibilityRole: null,
  backgroundComponent: SheetBackground,
} satisfies Partial<BottomSheetProps>;

function SheetBackground({ pointerEvents, style }: BottomSheetBackgroundProps) {
  return (
    <View pointerEvents={pointerEvents} style={[{ backgroundColor: "white", borderRadius: 15 }, style]} />
  );
}
