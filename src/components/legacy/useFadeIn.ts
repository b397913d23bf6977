import { interpolate, type SharedValue, useAnimatedStyle } from "react-native-reanimated";

/** The style of a header that appears between two scroll offsets. While it can't be seen, taps reach what lies under it. */
export function useFadeIn(scrollY: SharedValue<number>, from: number, to: number) {
  return useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.get(), [from, to], [0, 1], "clamp"),
    pointerEvents: scrollY.get() > from ? "auto" : "none",
  }));
}
