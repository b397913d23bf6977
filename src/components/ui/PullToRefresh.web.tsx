/*
 * Makes pull-to-refresh out of touch events. A touch that starts at the top notes the finger's
 * height, moves turn its way down into a progress from 0 to 1, and lifting it at 1 asks for a
 * refresh. The spinner follows that progress, and stays fully out while `refreshing` is true.
 */
import { type TouchEvent, useRef } from "react";
import { ActivityIndicator, type RefreshControlProps, View } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";
import { colors } from "@/constants";

/** How far a finger has to pull. */
const REFRESH_POINT = 100;
/**
 * The spinner waits above the box, clipped by it, and comes down this far at full progress.
 */
const SPINNER_TRAVEL = 56;

/** React Native's control does nothing in a browser. The scroll view hands itself in as `children`. */
export function PullToRefresh({ refreshing, onRefresh, children }: RefreshControlProps) {
  // Undefined while the touch does not count as a pull; moves are then ignored.
  const startY = useRef<number | undefined>(undefined);
  const progress = useSharedValue(0);
  const spinnerStyle = useAnimatedStyle(() => {
    const shown = refreshing ? 1 : progress.get();
    return { opacity: shown, transform: [{ translateY: shown * SPINNER_TRAVEL }] };
  });

  const handleStart = ({ currentTarget, touches }: TouchEvent) => {
    // Reads the first child's scroll position, so the scrolling element has to stay first in the
    // box.
    const isAtTop = currentTarget.firstElementChild?.scrollTop === 0;
    startY.current = isAtTop && !refreshing ? touches[0]?.pageY : undefined;
  };
  const handleMove = ({ touches }: TouchEvent) => {
    if (startY.current === undefined || !touches[0]) return;
    // A pull of 50 gives 0.5, one of 130 gives 1, and a move upwards gives 0.
    progress.set(Math.min(Math.max((touches[0].pageY - startY.current) / REFRESH_POINT, 0), 1));
  };
  const handleEnd = () => {
    // The clamp yields exactly 1 from the refresh point on. Read it before the reset below.
    if (progress.get() === 1) onRefresh?.();
    progress.set(0);
  };

  return (
    <div
      className="relative flex min-h-0 flex-1 flex-col overflow-hidden"
      onTouchCancel={() => progress.set(0)}
      onTouchEnd={handleEnd}
      onTouchMove={handleMove}
      onTouchStart={handleStart}
    >
      {children}
      <Animated.View
        aria-hidden={!refreshing}
        className="pointer-events-none absolute -top-10 self-center"
        style={spinnerStyle}
      >
        <View className="rounded-full bg-fresh-white p-2.5 shadow-md">
          <ActivityIndicator
            accessibilityLabel="Refreshing"
            animating={refreshing}
            color={colors.primaryRed}
            hidesWhenStopped={false}
          />
        </View>
      </Animated.View>
    </div>
  );
}
