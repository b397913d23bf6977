import type { ReactNode } from "react";
import { View } from "react-native";
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from "react-native-reanimated";
import { FadingBackdrop } from "@/components/ui/FadingBackdrop";
import { Text } from "@/components/ui/Text";

/** From the top of the safe area, while the sheet rests and when it is raised. */
const LAYOUT = {
  greetingTopRest: 40,
  greetingTopExpanded: 15,
  titleTopRest: 87,
  titleTopExpanded: 8,
  titleFontSize: 44,
  titleCompactFontSize: 22,
  buttonTopRest: 159,
  buttonTopExpanded: 44,
};

/** Each line has its fixed place: larger letters would run into the next. */
const LARGEST_TEXT_SCALE = 1.2;

type AccountBackdropProps = {
  /** The sheet's: 0 at rest, 1 when raised. Without it the header rests. */
  animatedIndex?: SharedValue<number>;
  topSafeArea: number;
  greeting?: string;
  title: string;
  headerExtra?: ReactNode;
};

/** The More tab's header. As the sheet rises it comes down to its title, without a redraw. */
export function AccountBackdrop({
  animatedIndex,
  topSafeArea,
  greeting,
  title,
  headerExtra,
}: AccountBackdropProps) {
  const greetingStyle = useLeavingStyle(animatedIndex, LAYOUT.greetingTopExpanded - LAYOUT.greetingTopRest);
  const extraStyle = useLeavingStyle(animatedIndex, LAYOUT.buttonTopExpanded - LAYOUT.buttonTopRest);
  const titleStyle = useAnimatedStyle(() => {
    const raised = interpolate(animatedIndex?.get() ?? 0, [0, 1], [0, 1], Extrapolation.CLAMP);
    return {
      transform: [
        { translateY: raised * (LAYOUT.titleTopExpanded - LAYOUT.titleTopRest) },
        { scale: interpolate(raised, [0, 1], [1, LAYOUT.titleCompactFontSize / LAYOUT.titleFontSize]) },
      ],
    };
  });

  return (
    <FadingBackdrop animatedIndex={animatedIndex} topSafeArea={topSafeArea}>
      <View className="flex-1">
        {!!greeting && (
          <Animated.View
            className="absolute inset-x-4 items-center"
            style={[{ top: LAYOUT.greetingTopRest }, greetingStyle]}
          >
            <View className="max-w-full -rotate-3 rounded bg-primary-red px-2 py-0.5">
              <Text
                className="text-lg font-bold text-fresh-white"
                maxFontSizeMultiplier={LARGEST_TEXT_SCALE}
                numberOfLines={1}
              >
                {greeting}
              </Text>
            </View>
          </Animated.View>
        )}
        <Animated.View
          className="absolute inset-x-0"
          style={[{ top: LAYOUT.titleTopRest, transformOrigin: "top" }, titleStyle]}
        >
          <Text
            accessibilityRole="header"
            className="text-center font-ardels-hand text-fresh-white"
            maxFontSizeMultiplier={LARGEST_TEXT_SCALE}
            numberOfLines={1}
            style={{ fontSize: LAYOUT.titleFontSize, lineHeight: LAYOUT.titleFontSize * 1.3 }}
          >
            {title}
          </Text>
        </Animated.View>
        {!!headerExtra && (
          <Animated.View className="absolute inset-x-4" style={[{ top: LAYOUT.buttonTopRest }, extraStyle]}>
            {headerExtra}
          </Animated.View>
        )}
      </View>
    </FadingBackdrop>
  );
}

/** Moves by `shift` on the sheet's way up, and has faded before the title gets there. */
function useLeavingStyle(animatedIndex: SharedValue<number> | undefined, shift: number) {
  return useAnimatedStyle(() => {
    const index = animatedIndex?.get() ?? 0;
    return {
      opacity: interpolate(index, [0, 0.15, 0.35], [1, 0.2, 0], Extrapolation.CLAMP),
      transform: [{ translateY: interpolate(index, [0, 1], [0, shift], Extrapolation.CLAMP) }],
    };
  });
}
