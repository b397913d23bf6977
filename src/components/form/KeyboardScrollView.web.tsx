/*
 * Does in a browser what the keyboard library does on a phone: an effect hands the mounted scroll
 * view to `keepFocusedFieldInView`.
 */
import { type Ref, useEffect, useImperativeHandle } from "react";
import type { ScrollView, ScrollViewProps } from "react-native";
import Animated, { useAnimatedRef } from "react-native-reanimated";
import { keepFocusedFieldInView } from "@/components/ui/keepFocusedFieldInView";

type KeyboardScrollViewProps = ScrollViewProps & { bottomOffset: number; ref?: Ref<ScrollView | null> };

export function KeyboardScrollView({ bottomOffset, ref, ...props }: KeyboardScrollViewProps) {
  const scrollViewRef = useAnimatedRef<ScrollView>();
  useImperativeHandle<ScrollView | null, ScrollView | null>(ref, () => scrollViewRef.current);
  // The callback holds the `bottomOffset` of its own render, so a new offset, as when a footer is
  // measured, sets this up again.
  useEffect(
    () => keepFocusedFieldInView(scrollViewRef.current, () => bottomOffset),
    [scrollViewRef, bottomOffset],
  );
  return <Animated.ScrollView {...props} ref={scrollViewRef} />;
}
