/*
 * Draws a short text on a slightly rounded strip, with an optional icon after it. The type picks
 * the colours and the size sets the font. Remaining box properties are spread last, so a caller
 * can override the strip's defaults.
 */
import type { ReactNode } from "react";
import { Icon } from "@/components/ui/Icon";
import { BADGE_TYPES, type BadgeType } from "@/constants";
import { Box, type BoxProps } from "./Box";
import type { Color } from "./resolveStyleProps";
import { Label } from "./typography";

/** The other types have no colours of their own. */
const LOOKS: Partial<Record<BadgeType, { background: Color; text: Color }>> = {
  secondary: { background: "grey600", text: "white" },
  red: { background: "red500", text: "white" },
  teal: { background: "neonTeal400", text: "black" },
  highlighted: { background: "badgeYellow", text: "black" },
};

/**
 * Sizes change only the text: the padding and the 20 by 20 icon stay the same.
 */
const FONT_SIZES = { small: 8, medium: 12, large: 18 };

/**
 * The box's own `size` is left out because the badge uses that name for its text size.
 */
type BadgeProps = Omit<BoxProps, "size"> & {
  children: ReactNode;
  type?: BadgeType;
  /** The name of an icon, drawn after the text. */
  icon?: string;
  size?: keyof typeof FONT_SIZES;
};

export function Badge({ children, type = BADGE_TYPES.PRIMARY, icon, size = "medium", ...props }: BadgeProps) {
  // A type with no entry gives undefined, which leaves both the background and the text colour
  // unset.
  const look = LOOKS[type];
  return (
    <Box
      alignItems="center"
      bg={look?.background}
      borderRadius={2}
      flexDirection="row"
      pl="8px"
      pr={icon ? "4px" : "8px"}
      py="2px"
      {...props}
    >
      <Label color={look?.text} my="2px" style={{ flexShrink: 1, fontSize: FONT_SIZES[size] }}>
        {children}
      </Label>
      {!!icon && <Icon fill="white" height={20} name={icon} width={20} />}
    </Box>
  );
}
