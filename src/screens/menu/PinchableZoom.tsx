/*
 * Scales its children with a pinch through one shared value, which the gesture writes and the
 * animated style reads, so a pinch draws no component again.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from "react-native-reanimated";

/**
 * Holds until the first pinch; after one, the content rests at 1.
 */
const OPENING_SCALE = 1.5;
const LARGEST_SCALE = 5;

/** Its content follows a pinch, and springs back to its own size when the fingers let go. */
export function PinchableZoom({ children }: { children: ReactNode }) {
  const scale = useSharedValue(OPENING_SCALE);
  const pinch = Gesture.Pinch()
    .onUpdate((event) => {
      "worklet";
      // Stored as it comes, even out of range.
      scale.set(event.scale);
    })
    .onEnd(() => {
      "worklet";
      scale.set(withSpring(1));
    });
  // Limited here, for the pinch and the spring alike: 0.4 is drawn as 1, and 7 as 5.
  const zoom = useAnimatedStyle(() => ({
    transform: [{ scale: Math.min(Math.max(scale.get(), 1), LARGEST_SCALE) }],
  }));

  return (
    <GestureDetector gesture={pinch}>
      <View className="flex-1 items-center justify-center" collapsable={false}>
        <Animated.View style={zoom}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
}
