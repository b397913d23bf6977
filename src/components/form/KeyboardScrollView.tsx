/*
 * Scrolls so that the focused field stays above the keyboard, by means of the keyboard library's
 * own scroll view. One inner ref serves both the caller and the settled focus, after which the
 * position is worked out once more.
 */
import { type Ref, useImperativeHandle, useRef } from "react";
import type { ScrollView } from "react-native";
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
  type KeyboardAwareScrollViewRef,
} from "react-native-keyboard-controller";
import { useSettledFocus } from "@/components/ui/useSettledFocus";

type KeyboardScrollViewProps = KeyboardAwareScrollViewProps & { ref?: Ref<ScrollView | null> };

export function KeyboardScrollView({ ref, ...props }: KeyboardScrollViewProps) {
  const scrollViewRef = useRef<KeyboardAwareScrollViewRef>(null);
  // The ref on the library's view is taken by `scrollViewRef`, so the caller's ref is filled from
  // it.
  useImperativeHandle<ScrollView | null, ScrollView | null>(ref, () => scrollViewRef.current);
  // The library measures a field only when it gets the focus.
  useSettledFocus(() => scrollViewRef.current?.assureFocusedInputVisible());
  return <KeyboardAwareScrollView {...props} ref={scrollViewRef} />;
}
