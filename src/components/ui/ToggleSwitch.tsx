/*
 * Draws an on/off switch whose value belongs to the caller. A press hands the opposite of
 * `enabled` to `onToggle`; a render with the new value recolours the track at once, while an
 * effect slides the knob across.
 */
import { useEffect } from "react";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { Pressable } from "./Pressable";

/**
 * On a track 48 wide with a knob 24 wide, both ends leave a gap of 2: 48 - 22 - 24 = 2.
 */
const KNOB_OFFSET = { off: 2, on: 22 };

type ToggleSwitchProps = {
  enabled: boolean;
  /** The knob moves only once the new value comes back as `enabled`. */
  onToggle: (enabled: boolean) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  testID?: string;
};

export function ToggleSwitch({ enabled, onToggle, disabled = false, ...props }: ToggleSwitchProps) {
  const target = enabled ? KNOB_OFFSET.on : KNOB_OFFSET.off;
  // The argument counts on the first render alone: the knob starts in place, and later changes
  // need the effect below.
  const offset = useSharedValue(target);
  const knobStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  useEffect(() => {
    offset.set(withTiming(target, { duration: 200 }));
  }, [offset, target]);

  // Seen while the switch is off; a disabled one that is on keeps the black track.
  const offColor = disabled ? "bg-grey-30" : "bg-grey-40";
  return (
    <Pressable
      accessibilityRole="switch"
      activeOpacity={0.8}
      aria-checked={enabled}
      className={`h-7 w-12 justify-center rounded-full ${enabled ? "bg-flame-grill-black" : offColor}`}
      disabled={disabled}
      hitSlop={10}
      onPress={() => onToggle(!enabled)}
      {...props}
    >
      <Animated.View
        className={`size-6 rounded-full bg-fresh-white ${disabled ? "" : "shadow-sm"}`}
        style={knobStyle}
      />
    </Pressable>
  );
}
