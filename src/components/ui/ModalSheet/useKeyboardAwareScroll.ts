import {
  type NativeEvent,
  useKeyboardHandler,
  useReanimatedFocusedInput,
  useWindowDimensions,
} from "react-native-keyboard-controller";
import { scrollTo, useSharedValue } from "react-native-reanimated";
import { scheduleOnUI } from "react-native-worklets";
import { useSettledFocus } from "../useSettledFocus";
import { ROOM_ABOVE_FOOTER } from "./constants";
import type { ModalSheetScroll } from "./ModalSheetScrollContext";

/** Moves the content with the keyboard, frame by frame, so that the focused field ends above the footer on it. */
export function useKeyboardAwareScroll(scroll: ModalSheetScroll | null): void {
  const windowHeight = useWindowDimensions().height;
  const { input, update } = useReanimatedFocusedInput();
  const keyboardHeight = useSharedValue(0);
  const focusedField = useSharedValue(-1);
  const scrollAtFocusStart = useSharedValue(0);
  const scrollY = scroll?.scrollY;
  const scrollViewRef = scroll?.scrollViewRef;
  const footerHeight = scroll?.footerHeight;

  const follow = ({ height }: Pick<NativeEvent, "height">) => {
    "worklet";
    keyboardHeight.set(height);
    const field = input.get()?.layout;
    if (!scrollViewRef || !footerHeight || !field || height === 0) return;
    const footerTop = windowHeight - height - footerHeight.get();
    const overlap = field.absoluteY + field.height + ROOM_ABOVE_FOOTER - footerTop;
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
    [scroll, windowHeight],
  );

  // The field that was left may have got an error, which pushes this one down.
  useSettledFocus(async () => {
    if (!scroll) return;
    await update();
    scheduleOnUI(() => {
      "worklet";
      scrollAtFocusStart.set(scrollY?.get() ?? 0);
      follow({ height: keyboardHeight.get() });
    });
  });
}
