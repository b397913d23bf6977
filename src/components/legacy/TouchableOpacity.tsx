/*
 * Draws a Touchable with a default active opacity of 0.6 and sends presses through
 * usePressInFront.
 */
import { InsidePressable } from "@/components/ui/InsidePressable";
import { Touchable, type TouchableProps } from "@/components/ui/Touchable";
import { usePressInFront } from "@/components/ui/usePressInFront";

const doNothing = () => {};

export function TouchableOpacity({ activeOpacity = 0.6, onPress, children, ...props }: TouchableProps) {
  // Hooks can't be called conditionally, so a missing handler is replaced by doNothing here and
  // left out again below.
  const pressInFront = usePressInFront(onPress ?? doNothing);
  // Only one that takes presses can be reached with a keyboard.
  return (
    <Touchable activeOpacity={activeOpacity} onPress={onPress && pressInFront} {...props}>
      <InsidePressable value={props.accessible !== false}>{children}</InsidePressable>
    </Touchable>
  );
}
