/*
 * Draws an order-type picker in front of two stacked backdrops and fades one into the other by a
 * single shared scroll offset. The body comes as a function and is handed the scroll handler, so
 * scrolling moves the fade only if the body's scroll view is given it. Scroll events write the
 * offset, both animated styles read it, and the end of a drag may spring it to either end.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import Animated, {
  Extrapolation,
  interpolate,
  type ScrollHandlerProcessed,
  type SharedValue,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from "react-native-reanimated";
import { ORDER_TYPES } from "@/constants";
import { GradientBackground } from "./GradientBackground";
import { OrderTypePicker, type OrderTypePickerProps } from "./OrderTypePicker";

/** Scrolled this far, the backdrop is black. */
const COLLAPSE_THRESHOLD = 100;
/** A drag that ends between the two leaves no half-faded backdrop. */
const SNAP_BACK_THRESHOLD = 50;
/**
 * Critical damping would be 2 × √(300 × 0.5), about 24.5, so at 20 the spring overshoots slightly.
 * The clamped opacities hide that.
 */
const SPRING_CONFIG = { damping: 20, stiffness: 300, mass: 0.5 };

const PICKER_TYPES = {
  "pick-up": ORDER_TYPES.PICK_UP,
  delivery: ORDER_TYPES.DELIVERY,
  "dine-in": ORDER_TYPES.DINE_IN,
};

type AnimatedHeaderProps = Pick<OrderTypePickerProps, "time" | "location" | "tableNumber" | "testID"> & {
  orderType?: keyof typeof PICKER_TYPES;
  onPickerPress?: () => void;
  /** Draws the body, whose animated scroll view takes `scrollHandler`. */
  children: (scroll: { scrollHandler: ScrollHandlerProcessed; scrollY: SharedValue<number> }) => ReactNode;
};

/** The order-type picker on a red backdrop that fades to black as the body scrolls. */
export function AnimatedHeader({
  orderType = "pick-up",
  onPickerPress,
  children,
  testID,
  ...picker
}: AnimatedHeaderProps) {
  const scrollY = useSharedValue(0);
  const scrollHandler = useAnimatedScrollHandler({
    onScroll: ({ contentOffset }) => scrollY.set(contentOffset.y),
    // Moves the offset and not the scroll view, so the next scroll event overwrites it. The
    // midpoint is 75: a drag that ends at 80 springs to 100, one at 60 or 75 to 0.
    onEndDrag: () => {
      const y = scrollY.get();
      if (y <= SNAP_BACK_THRESHOLD || y >= COLLAPSE_THRESHOLD) return;
      const midpoint = (SNAP_BACK_THRESHOLD + COLLAPSE_THRESHOLD) / 2;
      scrollY.set(withSpring(y > midpoint ? COLLAPSE_THRESHOLD : 0, SPRING_CONFIG));
    },
  });

  // At 25 this is 0.25 and the gradient 0.75. The clamp holds both within 0 and 1 when the body
  // bounces above its top.
  const black = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.get(), [0, COLLAPSE_THRESHOLD], [0, 1], Extrapolation.CLAMP),
  }));
  const gradient = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.get(), [0, COLLAPSE_THRESHOLD], [1, 0], Extrapolation.CLAMP),
  }));

  return (
    <View className="flex-1" testID={testID}>
      <Animated.View className="absolute inset-x-0 top-0 h-[214px] bg-flame-grill-black" style={black} />
      <Animated.View className="absolute inset-x-0 top-0 h-[214px] overflow-hidden" style={gradient}>
        <GradientBackground />
      </Animated.View>
      <View className="px-4 pb-4">
        <OrderTypePicker
          onPress={onPickerPress}
          orderType={PICKER_TYPES[orderType]}
          testID={testID && `${testID}-picker`}
          {...picker}
        />
      </View>
      <View className="flex-1">{children({ scrollHandler, scrollY })}</View>
    </View>
  );
}
