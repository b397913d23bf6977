// biome-ignore lint/style/noRestrictedImports: one of the three places that take presses.
import { TouchableOpacity as PlainTouchableOpacity, type TouchableOpacityProps } from "react-native";
import { InsidePressable } from "@/components/ui/InsidePressable";
import { usePressInFront } from "@/components/ui/usePressInFront";

const doNothing = () => {};

export function TouchableOpacity({
  activeOpacity = 0.6,
  onPress,
  children,
  ...props
}: TouchableOpacityProps) {
  const pressInFront = usePressInFront(onPress ?? doNothing);
  // Only one that takes presses can be reached with a keyboard.
  return (
    <PlainTouchableOpacity activeOpacity={activeOpacity} onPress={onPress && pressInFront} {...props}>
      <InsidePressable value={props.accessible !== false}>{children}</InsidePressable>
    </PlainTouchableOpacity>
  );
}
