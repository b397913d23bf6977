/*
 * Draws an icon at 0 or 180 degrees and leaves the movement to a transition on `transform`: a
 * render with another `isTurned` starts it, so no shared value or effect is needed. The first
 * render has nothing to animate from.
 */
import Animated from "react-native-reanimated";
import { colors } from "@/constants";
import type { Drawing } from "./icons";

type TurningChevronProps = { icon: Drawing; isTurned: boolean; durationMs: number; testID?: string };

/** Turns upside down and back as something opens and closes. */
export function TurningChevron({ icon: Chevron, isTurned, durationMs, testID }: TurningChevronProps) {
  return (
    <Animated.View
      style={{
        transform: [{ rotate: isTurned ? "180deg" : "0deg" }],
        transitionProperty: "transform",
        transitionDuration: durationMs,
      }}
      testID={testID}
    >
      <Chevron fill={colors.black} />
    </Animated.View>
  );
}
