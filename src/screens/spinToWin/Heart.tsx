import { useEffect } from "react";
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from "react-native-reanimated";
import Svg, { Path } from "react-native-svg";
import { type SpinStatus, STATUS } from "./spinStates";

const ENDLESS = -1;
const WOBBLES: Record<SpinStatus, number> = {
  initial: 2,
  start: 4,
  spin: ENDLESS,
  win: 10,
  lose: 10,
  error: 10,
};
const WOBBLE_DEGREES = [0, -10, 0, 10, 0];
const STEP_MS = 50;

type HeartProps = { status?: SpinStatus; width?: number; height?: number };

/** The wheel's pointer. */
export function Heart({ status = STATUS.INITIAL, width = 70, height = 118 }: HeartProps) {
  const degrees = useSharedValue(0);
  const tilt = useAnimatedStyle(() => ({ transform: [{ rotate: `${degrees.get()}deg` }] }));

  useEffect(() => {
    const steps = WOBBLE_DEGREES.map((to) => withTiming(to, { duration: STEP_MS, easing: Easing.linear }));
    // Each wobble of a run begins where the first one did.
    degrees.set(0);
    degrees.set(withRepeat(withSequence(...steps), WOBBLES[status]));
  }, [status, degrees]);

  return (
    <Animated.View aria-hidden style={tilt}>
      <Svg height={height} viewBox="0 0 46 82" width={width}>
        <Path
          d="M23 79C18 60 2 42 2 20 2 9 7 3 13 3c5 0 8 5 10 13C25 8 28 3 33 3c6 0 11 6 11 17 0 22-16 40-21 59Z"
          fill="#FE2050"
          stroke="black"
          strokeLinejoin="round"
          strokeWidth={3.5}
        />
      </Svg>
    </Animated.View>
  );
}
