/*
 * Draws an open arc and turns it through a shared value: an effect animates the angle, and the
 * animated style reads it as a rotation. In the e2e environment the effect stops early and the arc
 * stands still at 0 degrees.
 */
import { useEffect } from "react";
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from "react-native-reanimated";
import Svg, { Path } from "react-native-svg";
import { resolveColor } from "@/components/ui/resolveColor";
import { getEnvironment } from "@/services/config";
import type { Color } from "./resolveStyleProps";

const TURN_MS = 1200;

export function Spinner({ color = "black", size = 20 }: { color?: Color; size?: number }) {
  const degrees = useSharedValue(0);
  const turn = useAnimatedStyle(() => ({ transform: [{ rotate: `${degrees.get()}deg` }] }));

  useEffect(() => {
    // Tests on a device wait for the screen to come to rest.
    if (getEnvironment() === "e2e") return;
    // -1 repeats without end. Each turn starts again from 0, which looks the same as 360, so there
    // is no jump. At this steady speed a quarter turn takes 300 ms.
    degrees.set(withRepeat(withTiming(360, { duration: TURN_MS, easing: Easing.linear }), -1));
    return () => cancelAnimation(degrees);
  }, [degrees]);

  return (
    <Animated.View style={[{ width: size, height: size }, turn]}>
      <Svg height={size} viewBox="0 0 24 24" width={size}>
        <Path
          d="M12 21a9 9 0 1 0-9-9"
          fill="none"
          stroke={resolveColor(color)}
          strokeLinecap="round"
          strokeWidth={2}
        />
      </Svg>
    </Animated.View>
  );
}
