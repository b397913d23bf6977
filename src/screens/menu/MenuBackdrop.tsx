import { View } from "react-native";
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from "react-native-reanimated";
import { OrderSettingsBar, type OrderSettingsBarProps } from "@/components/ordering/OrderSettingsBar";
import { GradientBackground } from "@/components/ui/GradientBackground";

type MenuBackdropProps = Pick<OrderSettingsBarProps, "navigation" | "orderingContextStore" | "orderTime"> & {
  animatedIndex: SharedValue<number>;
  topSafeArea: number;
};

/** What lies behind the menu's sheet: the order's settings, on red that turns black as the sheet rises. */
export function MenuBackdrop({ animatedIndex, topSafeArea, ...settings }: MenuBackdropProps) {
  const fade = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex.get(), [0, 1], [1, 0], Extrapolation.CLAMP),
  }));

  return (
    <View
      className="absolute inset-x-0 bottom-0 bg-black"
      style={{ top: -topSafeArea, paddingTop: topSafeArea }}
    >
      <Animated.View className="absolute inset-0" style={fade}>
        <GradientBackground />
      </Animated.View>
      <OrderSettingsBar {...settings} animatedIndex={animatedIndex} showDivider={false} />
    </View>
  );
}
