import type { TextProps, TextStyle } from "react-native";
import { Text } from "@/components/ui/Text";
import { resolveStyleProps, type TextStyleProps, type TypographyProps } from "./resolveStyleProps";
import { useTheme } from "./theme";

export type BaseTextProps = TextProps & TextStyleProps & TypographyProps;

/** What each legacy text stands on. `fixedStyle` wins over the utility properties, and `style` over both. */
export function BaseText({ fixedStyle, style, ...props }: BaseTextProps & { fixedStyle?: TextStyle }) {
  const theme = useTheme();
  const resolved = resolveStyleProps(props, theme);
  return (
    <Text
      textBreakStrategy="simple"
      {...resolved.rest}
      style={[resolved.style, { fontFamily: theme.fonts.baseFontFamily }, fixedStyle, style]}
    />
  );
}
