import { InsidePressable } from "./InsidePressable";
import { Touchable, type TouchableProps } from "./Touchable";
import { usePressInFront } from "./usePressInFront";

type PressableProps = Omit<TouchableProps, "onPress"> & { onPress: () => void };

/** Dims what it holds while a finger is on it. `onPress` gets no event, so an action can be passed as it is. */
export function Pressable({ onPress, activeOpacity = 0.7, children, ...props }: PressableProps) {
  return (
    <Touchable activeOpacity={activeOpacity} onPress={usePressInFront(() => onPress())} {...props}>
      <InsidePressable value={props.accessible !== false}>{children}</InsidePressable>
    </Touchable>
  );
}
