/*
 * Draws a pressable row with an icon and a title, or a spinner in place of both while loading. The
 * wrapping buttons pass the look and hand on their callers' props. The disabled grey is laid over
 * the body, and the remaining props come last, so a caller's accessibilityLabel replaces the title
 * as the spoken name.
 */
import type { ReactNode } from "react";
import { BaseText, type BaseTextProps } from "./BaseText";
import { Box } from "./Box";
import type { Color, ViewStyleProps } from "./resolveStyleProps";
import { Spinner } from "./Spinner";
import { TouchableOpacity } from "./TouchableOpacity";

/** What `Button` and `SecondaryButton` have in common. */
export const ROUNDED_BODY: ViewStyleProps = {
  borderRadius: 4,
  borderWidth: 1,
  minHeight: 48,
  px: "18px",
  py: "11px",
};
export const CAPITAL_TITLE: BaseTextProps = {
  fontSize: 13,
  fontWeight: "bold",
  lineHeight: 19,
  textTransform: "uppercase",
};

export type StockButtonProps = {
  title?: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner and takes no press. */
  loading?: boolean;
  /** Stands before the title. */
  icon?: ReactNode;
  accessibilityLabel?: string;
  testID?: string;
};

/**
 * Kept apart from StockButtonProps, so the wrapping buttons settle the look and don't offer it to
 * callers through that type.
 */
type Look = { body: ViewStyleProps; text?: BaseTextProps; color: Color; disabledColor: Color };

/** The button under `Button`, `SecondaryButton`, `RemoveButton` and `SocialButton`, which give it its look. */
export function StockButton({
  title,
  icon,
  disabled = false,
  loading = false,
  body,
  text,
  color,
  disabledColor,
  ...props
}: StockButtonProps & Look) {
  // Loading blocks presses but doesn't grey the button: the spinner keeps the normal colour unless
  // disabled is set too.
  const titleColor = disabled ? disabledColor : color;
  return (
    <Box
      accessibilityLabel={title}
      accessibilityRole="button"
      alignItems="center"
      aria-busy={loading}
      as={TouchableOpacity}
      disabled={disabled || loading}
      flexDirection="row"
      justifyContent="center"
      {...body}
      {...(disabled && { bg: "grey100", borderColor: "grey100" })}
      {...props}
    >
      {loading ? <Spinner color={titleColor} /> : icon}
      {!loading && !!title && (
        <BaseText color={titleColor} style={{ flexShrink: 1 }} textAlign="center" {...text}>
          {title}
        </BaseText>
      )}
    </Box>
  );
}
