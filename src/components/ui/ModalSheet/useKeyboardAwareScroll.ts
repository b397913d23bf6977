import {
  type NativeEvent,
  useKeyboardHandler,
  useReanimatedFocusedInput,
  useWindowDimensions,
} from "react-native-keyboard-controller";
import { scrollTo, useSharedValue } from "react-native-reanimated";
import type { ModalSheetScroll } from "./ModalSheetScrollContext";

/** Moves the content with the keyboard, frame by frame, so that the focused field ends `bottomOffset` above it. */
export function useKeyboardAwareScroll(
  scroll: ModalSheetScroll | null,
  bottomOffset: number,
  enabled: boolean,
): void {
  const windowHeight = useWindowDimensions().height;
  const { input } = useReanimatedFocusedInput();
  const keyboardHeight = useSharedValue(0);
  const focusedField = useSharedValue(-1);
  const scrollAtFocusStart = useSharedValue(0);
  const scrollY = scroll?.scrollY;
  const scrollViewRef = scroll?.scrollViewRef;

  const follow = ({ height }: NativeEvent) => {
    "worklet";
    keyboardHeight.set(height);
    const field = input.get()?.layout;
    if (!enabled || !scrollViewRef || !field || height === 0) return;
    const overlap = field.absoluteY + field.height + bottomOffset - (windowHeight - height);
    if (overlap > 0) scrollTo(scrollViewRef, 0, Math.max(0, scrollAtFocusStart.get() + overlap), false);
  };

  useKeyboardHandler(
    {
      onStart: ({ height, target }) => {
        "worklet";
        if (height === 0) return;
        // A field is measured once, when it gets the focus, on the content as it is scrolled then.
        if (keyboardHeight.get() === 0 || target !== focusedField.get()) {
          scrollAtFocusStart.set(scrollY?.get() ?? 0);
        }
        focusedField.set(target);
      },
      onMove: follow,
      // Between two fields with the same keyboard there is no frame, only a start and an end.
      onEnd: follow,
    },
    [scroll, bottomOffset, enabled, windowHeight],
  );
}
