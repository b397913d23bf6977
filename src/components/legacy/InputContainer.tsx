/*
 * Draws the box around an input. Style props are resolved against the theme, and an error can add
 * a tint.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { defaultInputContainerStyle } from "./inputStyles";
import { resolveStyleProps, type ViewStyleProps } from "./resolveStyleProps";
import { useTheme } from "./theme";

export type InputContainerProps = ViewStyleProps & {
  isError?: boolean;
  /** An error tints the ground. */
  errorBg?: boolean;
};

export function InputContainer({
  children,
  isError = false,
  errorBg = true,
  ...props
}: InputContainerProps & { children: ReactNode }) {
  const theme = useTheme();
  const { style } = resolveStyleProps(props, theme);
  // Stands last in the style array, so it wins over a background from the props; React Native
  // skips it when it is `false`.
  const tint = isError && errorBg && { backgroundColor: theme.colors.error50 };
  return <View style={[defaultInputContainerStyle, style, tint]}>{children}</View>;
}
