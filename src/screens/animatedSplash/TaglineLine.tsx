import { memo } from "react";
import Animated, { cubicBezier } from "react-native-reanimated";
import { Text } from "@/components/ui/Text";

/** How far below its place a line starts. */
const TAGLINE_LINE_OFFSET = 40;
const RISE = cubicBezier(0.5, 0, 0, 1);

type TaglineLineProps = {
  text: string;
  /** Between the line's turning visible and its rise, in milliseconds. */
  delay: number;
  isVisible: boolean;
  /** False: the line is there as soon as it is visible. */
  isAnimated?: boolean;
};

export const TaglineLine = memo(function TaglineLine({
  text,
  delay,
  isVisible,
  isAnimated = true,
}: TaglineLineProps) {
  return (
    <Animated.View
      style={{
        opacity: isVisible ? 1 : 0,
        transform: [{ translateY: isVisible ? 0 : TAGLINE_LINE_OFFSET }],
        transitionProperty: isAnimated ? ["opacity", "transform"] : "none",
        transitionDelay: delay,
        transitionDuration: 320,
        transitionTimingFunction: RISE,
      }}
    >
      <Text
        allowFontScaling={false}
        className="text-center font-ardels-hand text-[70px] leading-[70px] tracking-[-0.7px] text-fresh-white"
        numberOfLines={1}
      >
        {text}
      </Text>
    </Animated.View>
  );
});
