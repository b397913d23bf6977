/*
 * Draws a text that is pressed like a link. The box aligns itself to the start, so it doesn't
 * stretch across a column, and takes the style props; `testID` goes to the pressable part inside.
 */
import type { TextStyle } from "react-native";
import { BaseText } from "./BaseText";
import { Box, type BoxProps } from "./Box";
import type { Color } from "./resolveStyleProps";
import { TouchableOpacity } from "./TouchableOpacity";

/**
 * Variant 1 has no entry: it falls back to 16 where this is read, as does an unknown number.
 */
const FONT_SIZES: Record<number, number> = { 2: 14, 3: 20 };

type LinkButtonProps = BoxProps & {
  title: string;
  onPress: () => void;
  /** 1 is 16 pixels high, 2 is 14 and 3 is 20. */
  variant?: number;
  color?: Color;
  underline?: boolean;
  /**
   * A given `fontWeight` wins over this.
   */
  bold?: boolean;
  fontWeight?: TextStyle["fontWeight"];
};

export function LinkButton({
  title,
  onPress,
  variant = 1,
  color = "infoPrimary",
  underline,
  bold,
  fontWeight = bold ? "bold" : undefined,
  testID,
  ...props
}: LinkButtonProps) {
  return (
    <Box alignSelf="flex-start" {...props}>
      <TouchableOpacity accessibilityRole="button" hitSlop={10} onPress={onPress} testID={testID}>
        <BaseText
          color={color}
          fontSize={FONT_SIZES[variant] ?? 16}
          fontWeight={fontWeight}
          textDecoration={underline ? "underline" : "none"}
          textDecorationColor={color}
        >
          {title}
        </BaseText>
      </TouchableOpacity>
    </Box>
  );
}
