import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import {
  Animated,
  Easing,
  type GestureResponderEvent,
  StyleSheet,
  usePressability,
  View,
  type ViewProps,
} from "react-native";

export type TouchableProps = ViewProps & {
  activeOpacity?: number;
  disabled?: boolean;
  /** Only one that takes presses can be reached with a keyboard. */
  onPress?: (event: GestureResponderEvent) => void;
};

const FADE_MS = 250;

/**
 * Takes presses, and dims while one lasts. An opacity of its own goes into `style`: to that it returns.
 * React Native's own `TouchableOpacity` costs as much as ten views, nearly all of it for the fade. Screens have dozens of
 * buttons, and few are ever pressed: here the first press prepares the fade.
 */
export function Touchable({
  accessible = true,
  activeOpacity = 0.2,
  children,
  disabled = false,
  focusable = true,
  onPress,
  ...props
}: TouchableProps) {
  const view = useRef<View>(null);
  const opacity = useRef<Animated.Value>(null);
  const [hasBeenPressed, setHasBeenPressed] = useState(false);
  const restingOpacity = Number(StyleSheet.flatten(props.style)?.opacity ?? 1);

  const fadeTo = (toValue: number, duration: number) => {
    opacity.current ??= new Animated.Value(1);
    const easing = Easing.inOut(Easing.quad);
    Animated.timing(opacity.current, { toValue, duration, easing, useNativeDriver: true }).start();
  };
  // A press may have disabled the button while it still fades.
  useEffect(() => {
    if (opacity.current) fadeTo(restingOpacity, FADE_MS);
  }, [restingOpacity]);

  const handlers = usePressability({
    disabled,
    hitSlop: props.hitSlop,
    minPressDuration: 0,
    onPress,
    onPressIn: () => {
      fadeTo(activeOpacity, 0);
      setHasBeenPressed(true);
    },
    onPressOut: () => fadeTo(restingOpacity, FADE_MS),
  });

  return (
    <View
      accessible={accessible}
      aria-disabled={disabled}
      collapsable={false}
      focusable={focusable && !!onPress && !disabled}
      ref={view}
      {...props}
      {...handlers}
    >
      {children}
      {hasBeenPressed && (
        <ViewAround getView={() => view.current} style={{ opacity: opacity.current ?? 1 }} />
      )}
    </View>
  );
}

type ViewAroundProps = Pick<ViewProps, "style"> & { ref?: Ref<View | null>; getView: () => View | null };

/** Draws nothing: it lends an animation the view that it stands in. */
const ViewAround = Animated.createAnimatedComponent(({ ref, getView }: ViewAroundProps) => {
  useImperativeHandle<View | null, View | null>(ref, getView);
  return null;
});
