/*
 * Draws a pressable button with its title in the middle and room for something on either side.
 * `disabled` and `variant` together pick one entry of `LOOKS`, which colours both the body and the
 * title. Presses go through `usePressInFront` before they reach `onPress`.
 */
import type { ReactNode } from "react";
// biome-ignore lint/style/noRestrictedImports: one of the two places that take presses.
import { TouchableHighlight } from "react-native";
import { usePressInFront } from "@/components/ui/usePressInFront";
import { Box } from "./Box";
import { colors, theme } from "./theme";
import { Label } from "./typography";

/**
 * `color` is for the title; the other members are spread into the style of the body, so a key
 * added here lands there too.
 */
const LOOKS = {
  default: { backgroundColor: colors.black, borderColor: colors.black, color: colors.white },
  dark: { backgroundColor: colors.black, borderColor: colors.white, color: colors.white },
  light: { backgroundColor: colors.white, borderColor: colors.black, color: colors.black },
  disabled: { backgroundColor: colors.grey100, borderColor: colors.grey100, color: colors.grey300 },
};

type ActionButtonProps = {
  title: string;
  onPress: () => void;
  /** "disabled" only looks so: the button still takes presses. */
  variant?: keyof typeof LOOKS;
  /**
   * Stops the presses as well, and its look wins over `variant`: a "light" button turns grey.
   */
  disabled?: boolean;
  /**
   * Changes only the margin beside the content, 18px or 6px, and not the button's own width.
   */
  isFullWidth?: boolean;
  /**
   * This or `rightText` alone reserves at least 56 on both sides, which keeps the title centred.
   */
  leftContent?: ReactNode;
  rightText?: string;
};

export function ActionButton({
  title,
  onPress,
  variant = "default",
  disabled = false,
  isFullWidth = true,
  leftContent,
  rightText,
}: ActionButtonProps) {
  const { color, ...body } = LOOKS[disabled ? "disabled" : variant];
  // A long title wraps before it squeezes what stands beside it.
  const side = { flex: 1, minWidth: leftContent || rightText ? 56 : 0 };
  return (
    <TouchableHighlight
      accessibilityLabel={title}
      accessibilityRole="button"
      activeOpacity={0.7}
      disabled={disabled}
      onPress={usePressInFront(onPress)}
      style={{ ...body, minHeight: 44, justifyContent: "center", borderRadius: 4, borderWidth: 1 }}
      underlayColor={colors.pink800}
    >
      <Box alignItems="center" flexDirection="row" mx={isFullWidth ? "18px" : "6px"}>
        <Box {...side}>{leftContent}</Box>
        <Label
          color={color}
          fontWeight="bold"
          style={{ flexShrink: 1, fontFamily: theme.fonts.baseFontFamily, fontSize: 13 }}
          textAlign="center"
        >
          {title}
        </Label>
        <Box {...side} alignItems="flex-end">
          {!!rightText && <Label color={disabled ? "grey300" : "white"}>{rightText}</Label>}
        </Box>
      </Box>
    </TouchableHighlight>
  );
}
