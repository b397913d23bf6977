/*
 * Draws scrolling content with a header laid over its top edge. One shared value, scrollY, joins
 * the two: the scroll view receives it as a prop, and useFadeIn derives the header's animated
 * style from it, so both must be given the same one.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import Animated, { useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { HeaderScrollView, type ScrollContentProps } from "./HeaderScrollView";
import { useFadeIn } from "./useFadeIn";

type ScrollHeaderViewProps = ScrollContentProps & {
  scrollHeader?: ReactNode;
  /** The content starts below the status bar. */
  escapeTopSafeArea?: boolean;
};

/** Scrolling content, above which a header fades in. */
export function ScrollHeaderView({ scrollHeader, escapeTopSafeArea, ...props }: ScrollHeaderViewProps) {
  // The top inset becomes space above the content when escapeTopSafeArea is set; otherwise that
  // space is 0.
  const { top } = useSafeAreaInsets();
  const scrollY = useSharedValue(0);
  const fade = useFadeIn(scrollY, 8, 100);
  return (
    <View className="flex-1">
      <HeaderScrollView {...props} scrollY={scrollY} topSpace={escapeTopSafeArea ? top : 0} />
      <Animated.View
        className="absolute inset-x-0 top-0 z-[1] bg-white"
        style={[{ boxShadow: "0 2px 10px rgba(0, 0, 0, 0.26)" }, fade]}
      >
        {scrollHeader}
      </Animated.View>
    </View>
  );
}
