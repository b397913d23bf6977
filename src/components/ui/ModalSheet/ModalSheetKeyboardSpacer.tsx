import { useReanimatedKeyboardAnimation } from "react-native-keyboard-controller";
import Animated, { useAnimatedStyle } from "react-native-reanimated";

type ModalSheetKeyboardSpacerProps = {
  /** Its height while the keyboard is closed. */
  baseMinHeight?: number;
  /** The room to keep above the keyboard. */
  bottomOffset?: number;
  /** Of a decoration below the spacer, which is part of that room. */
  decorationHeight?: number;
  /** In place of those two: it grows by as much as the keyboard is higher than this. */
  offset?: number;
  flexGrow?: boolean;
};

/** Ends content with text fields, and grows with the keyboard so that the lowest can be scrolled clear of it. */
export function ModalSheetKeyboardSpacer({
  baseMinHeight = 0,
  bottomOffset = 0,
  decorationHeight = 0,
  offset,
  flexGrow = false,
}: ModalSheetKeyboardSpacerProps) {
  const keyboardShift = useReanimatedKeyboardAnimation().height;

  const size = useAnimatedStyle(() => {
    const keyboardHeight = -keyboardShift.get();
    return {
      minHeight:
        offset === undefined
          ? Math.max(baseMinHeight, keyboardHeight + bottomOffset - decorationHeight)
          : baseMinHeight + Math.max(0, keyboardHeight - offset),
    };
  });

  return <Animated.View className={flexGrow ? "grow" : undefined} style={size} />;
}
