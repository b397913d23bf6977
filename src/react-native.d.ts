import type { GestureResponderEvent, Insets, ViewProps } from "react-native";

/** What React Native exports, but its types leave out. */
declare module "react-native" {
  export function usePressability(config: {
    disabled?: boolean;
    hitSlop?: Insets | number | null;
    /** In milliseconds, between `onPressIn` and `onPressOut`. */
    minPressDuration?: number;
    onPress?: (event: GestureResponderEvent) => void;
    onPressIn?: (event: GestureResponderEvent) => void;
    onPressOut?: (event: GestureResponderEvent) => void;
  }): ViewProps;
}
