/*
 * Draws a row of equal bars for the steps of an order. With currentBar 2 of 5, bars 0 and 1 are
 * filled, bar 2 pulses, and 3 and 4 show the bare track. Only the current bar holds a PulsingFill,
 * so a step forward unmounts the old one, which stops its animation, and starts another.
 */
import { useEffect } from "react";
import { View } from "react-native";
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from "react-native-reanimated";
import { colors } from "@/constants";

const FADE_MS = 1000;
const TRACK = { width: "90%", height: 6, borderRadius: 3, backgroundColor: colors.grey100 } as const;
const FILL = { flex: 1, borderRadius: 3, backgroundColor: colors.neonTeal400 };

type ProgressBarProps = {
  /** Counted from 0. The bars up to it are filled, and it pulses. */
  currentBar: number;
  totalBars: number;
};

/**
 * A negative currentBar matches no bar; aria-valuenow is then raised to 0, to stay within its
 * range.
 */
export function ProgressBar({ currentBar, totalBars }: ProgressBarProps) {
  const bars = Array.from({ length: totalBars }, (_, bar) => bar);
  return (
    <View
      accessibilityLabel="Progress of your order"
      accessibilityRole="progressbar"
      aria-valuemax={totalBars}
      aria-valuemin={0}
      aria-valuenow={Math.max(currentBar, 0)}
      className="my-3 flex-row"
    >
      {bars.map((bar) => (
        <View className="flex-1" key={bar}>
          <View style={TRACK}>
            {bar < currentBar && <View style={FILL} testID="filled-bar" />}
            {bar === currentBar && <PulsingFill />}
          </View>
        </View>
      ))}
    </View>
  );
}

function PulsingFill() {
  const opacity = useSharedValue(1);
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  useEffect(() => {
    // -1 repeats without end, and true runs every second pass backwards: the bar fades out and in
    // again over 2 * 1000 ms instead of jumping back to full.
    opacity.set(withRepeat(withTiming(0, { duration: FADE_MS }), -1, true));
    // The repeat never ends by itself, so the unmount has to stop it.
    return () => cancelAnimation(opacity);
  }, [opacity]);

  return <Animated.View style={[FILL, pulse]} testID="pulsing-bar" />;
}
