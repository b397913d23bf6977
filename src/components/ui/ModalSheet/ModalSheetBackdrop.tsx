import { type BottomSheetBackdropProps, useBottomSheet } from "@gorhom/bottom-sheet";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import { Touchable } from "../Touchable";
import { BACKDROP_OPACITY } from "./constants";

type ModalSheetBackdropProps = BottomSheetBackdropProps & {
  opacity?: number;
  /** False while the sheet must stay. */
  closesOnPress?: boolean;
};

/**
 * Dims what lies behind a sheet, and closes the sheet when pressed. The library's own draws itself twice more as the sheet
 * slides in. A screen reader's user closes the sheet with its button, or goes back.
 */
export function ModalSheetBackdrop({
  animatedIndex,
  closesOnPress = true,
  opacity = BACKDROP_OPACITY,
  style,
}: ModalSheetBackdropProps) {
  const { close } = useBottomSheet();
  const look = useAnimatedStyle(() => {
    const visibility = Math.min(1, Math.max(0, animatedIndex.get() + 1));
    return { opacity: opacity * visibility, pointerEvents: visibility > 0 ? "auto" : "none" };
  });

  return (
    <Animated.View className="bg-black" style={[style, look]}>
      {closesOnPress && (
        <Touchable
          accessible={false}
          activeOpacity={1}
          className="flex-1"
          focusable={false}
          onPress={() => close()}
        />
      )}
    </Animated.View>
  );
}
