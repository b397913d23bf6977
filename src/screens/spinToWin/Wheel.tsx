import { useEffect } from "react";
import { StyleSheet } from "react-native";
import Animated, {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnUI } from "react-native-worklets";
import auWheel from "@/assets/images/spin-to-win/wheel-au.webp";
import nzWheel from "@/assets/images/spin-to-win/wheel-nz.webp";
import { Picture } from "@/components/ui/Picture";
import { COMPETITION_ERRORS, type Market, SPIN_TO_WIN_WHEEL_SEGMENTS } from "@/constants";
import { useMarket } from "@/services/market";
import { ANIMATION_DURATION, type SpinStatus, STATUS } from "./spinStates";

const { SPIN_START, SPIN_CONTINUE, SPIN_STOP } = ANIMATION_DURATION;
const WIND_BACK = -1 / 36;
const PICK_UP_MS = 300;
/** A repeated move loses part of a frame each time that it begins, so one move is many turns. */
const TURNS_PER_MOVE = 100;
const SHORTEST_RUN_OUT = 1;

type WheelProps = {
  status?: SpinStatus;
  /** The handle of the prize that was won. */
  prizeType?: string | null;
};

/** Fills its box. All its angles are in turns, clockwise. */
export function Wheel({ status = STATUS.INITIAL, prizeType }: WheelProps) {
  const market = useMarket();
  const turns = useSharedValue(0);
  const rotation = useAnimatedStyle(() => ({ transform: [{ rotate: `${turns.get() * 360}deg` }] }));
  const stop = getStop(market, status === STATUS.WIN ? prizeType : COMPETITION_ERRORS.NO_PRIZE_WON);

  useEffect(() => {
    // At rest it stays where the last spin has left it.
    if (status === STATUS.INITIAL) cancelAnimation(turns);
    else if (status === STATUS.START) scheduleOnUI(windBack, turns);
    else if (status === STATUS.SPIN) scheduleOnUI(spinOn, turns);
    else scheduleOnUI(runOut, turns, stop);
  }, [status, stop, turns]);

  return (
    <Animated.View aria-hidden style={[StyleSheet.absoluteFill, rotation]} testID="wheel">
      <Picture className="size-full" source={market === "au" ? auWheel : nzWheel} />
    </Animated.View>
  );
}

/**
 * The market's segments fill half of the picture, anticlockwise from the top. The one before the first reads
 * "Surprise": a prize that the list lacks stops there.
 */
function getStop(market: Market, handle: string | null | undefined): number {
  const segments = SPIN_TO_WIN_WHEEL_SEGMENTS[market];
  return 3 + segments.indexOf(handle ?? "") / segments.length / 2;
}

function windBack(turns: SharedValue<number>): void {
  "worklet";
  turns.set(withTiming(turns.get() + WIND_BACK, { duration: SPIN_START }));
}

function spinOn(turns: SharedValue<number>): void {
  "worklet";
  const atFullSpeed = turns.get() + PICK_UP_MS / SPIN_CONTINUE / 2;
  const steadily = { duration: TURNS_PER_MOVE * SPIN_CONTINUE, easing: Easing.linear };
  turns.set(
    withSequence(
      withTiming(atFullSpeed, { duration: PICK_UP_MS, easing: Easing.quad }),
      withRepeat(withTiming(atFullSpeed + TURNS_PER_MOVE, steadily), -1),
    ),
  );
}

/** Begins at the speed of the spin and only ever slows, wherever the answer finds the wheel. */
function runOut(turns: SharedValue<number>, stop: number): void {
  "worklet";
  const ahead = stop - turns.get();
  const distance = SHORTEST_RUN_OUT + ahead - Math.floor(ahead);
  const steepness = SPIN_STOP / SPIN_CONTINUE / distance;
  // Whole turns away from where it stands, so nothing is seen of this.
  turns.set(stop - distance);
  turns.set(withTiming(stop, { duration: SPIN_STOP, easing: Easing.out(Easing.poly(steepness)) }));
}
