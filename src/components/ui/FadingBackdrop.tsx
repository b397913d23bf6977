import type { ReactNode } from "react";
import { View } from "react-native";
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from "react-native-reanimated";
import { GradientBackground } from "./GradientBackground";

type FadingBackdropProps = {
  /** The sheet's: 0 at rest, 1 when raised. Without it the backdrop rests. */
  animatedIndex?: SharedValue<number>;
  /** The colours run on under the status bar; the children begin below it. */
  topSafeArea: number;
  children: ReactNode;
};

/** The ground behind a tab's sheet: red that turns black as the sheet rises. */
export function FadingBackdrop({ animatedIndex, topSafeArea, children }: FadingBackdropProps) {
  const fade = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex?.get() ?? 0, [0, 1], [1, 0], Extrapolation.CLAMP),
  }));

  return (
    <View
      className="absolute inset-x-0 bottom-0 bg-black"
      style={{ top: -topSafeArea, paddingTop: topSafeArea }}
    >
      <Animated.View className="absolute inset-0" style={fade}>
        <GradientBackground />
      </Animated.View>
      {children}
    </View>
  );
}
