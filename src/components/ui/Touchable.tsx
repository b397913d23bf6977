import { useState } from "react";
import { type GestureResponderEvent, usePressability, View, type ViewProps } from "react-native";

export type TouchableProps = ViewProps & {
  activeOpacity?: number;
  disabled?: boolean;
  /** Only one that takes presses can be reached with a keyboard. */
  onPress?: (event: GestureResponderEvent) => void;
};

/**
 * Takes presses, and dims while one lasts. React Native's own `TouchableOpacity` costs as much as ten views, nearly all of
 * it for a fade, and screens have dozens of buttons.
 */
export function Touchable({
  accessible = true,
  activeOpacity = 0.2,
  disabled = false,
  focusable = true,
  onPress,
  style,
  ...props
}: TouchableProps) {
  const [isPressed, setIsPressed] = useState(false);
  const handlers = usePressability({
    disabled,
    hitSlop: props.hitSlop,
    minPressDuration: 0,
    onPress,
    onPressIn: () => setIsPressed(true),
    onPressOut: () => setIsPressed(false),
  });

  return (
    <View
      accessible={accessible}
      aria-disabled={disabled}
      collapsable={false}
      focusable={focusable && !!onPress && !disabled}
      style={isPressed ? [style, { opacity: activeOpacity }] : style}
      {...props}
      {...handlers}
    />
  );
}
