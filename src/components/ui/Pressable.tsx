// biome-ignore lint/style/noRestrictedImports: one of the three places that take presses.
import { TouchableOpacity, type TouchableOpacityProps } from "react-native";
import { InsidePressable } from "./InsidePressable";
import { usePressInFront } from "./usePressInFront";

type PressableProps = Omit<TouchableOpacityProps, "onPress"> & { onPress: () => void };

/** Dims what it holds while a finger is on it. `onPress` gets no event, so an action can be passed as it is. */
export function Pressable({
  onPress,
  disabled = false,
  activeOpacity = 0.7,
  children,
  ...props
}: PressableProps) {
  return (
    <TouchableOpacity
      activeOpacity={activeOpacity}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={usePressInFront(() => onPress())}
      {...props}
    >
      <InsidePressable value={props.accessible !== false}>{children}</InsidePressable>
    </TouchableOpacity>
  );
}
