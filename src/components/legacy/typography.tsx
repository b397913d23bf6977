/*
 * Draws the older texts through `BaseText`, which gets each look as `fixedStyle`. That prop
 * follows the caller's own, so a caller can't replace it. `Body`, `Subheading`, `Heading` and
 * `Label` look theirs up by `variant` when they render, while `H1` to `H6` have their size bound
 * once, as the module loads.
 */
import type { TextStyle } from "react-native";
import { BaseText, type BaseTextProps } from "./BaseText";
import type { Color, SpaceProps } from "./resolveStyleProps";
import { colors, theme } from "./theme";

const BOLD_FACE = "Barlow-Bold";
const BRAND_FACE = theme.fonts.brandFontFamily;

const BODY_SIZES = [20, 18, 16, 14, 12];
const SUBHEADING_SIZES = [30, 24, 20, 18, 16];
const HEADING_SIZES = [72, 50, 36, 28, 22];
/**
 * The order is the contract: variant 1 is the first entry and variant 2 the chip, so a new style
 * belongs at the end. The chip names no font family or size.
 */
const LABEL_STYLES: TextStyle[] = [
  { fontFamily: BOLD_FACE, fontSize: 12, letterSpacing: 0.6, textTransform: "uppercase" },
  // A chip.
  {
    fontWeight: "500",
    backgroundColor: colors.warmWhite02,
    borderRadius: 2.75,
    paddingTop: 4,
    paddingRight: 8,
    paddingBottom: 4,
    paddingLeft: 8,
    textAlign: "center",
    overflow: "hidden",
  },
  { fontFamily: BOLD_FACE, fontSize: 11, fontWeight: "600", color: colors.primaryRed },
  {
    fontFamily: BOLD_FACE,
    fontSize: 14,
    fontWeight: "700",
    color: colors.white,
    letterSpacing: 0.8,
    textTransform: "uppercase",
  },
  { fontFamily: BOLD_FACE, fontSize: 14, fontWeight: "600", color: colors.white },
];

export type VariantTextProps = BaseTextProps & {
  /** 1 to 5. Any other counts as 1. */
  variant?: number;
};

export function Body({ variant, ...props }: VariantTextProps) {
  return <BaseText {...props} fixedStyle={{ fontSize: ofVariant(BODY_SIZES, variant) }} />;
}

export function Subheading({ variant, ...props }: VariantTextProps) {
  return (
    <BaseText
      {...props}
      fixedStyle={{ fontFamily: BOLD_FACE, fontSize: ofVariant(SUBHEADING_SIZES, variant) }}
    />
  );
}

export function Heading({ variant, ...props }: VariantTextProps) {
  return (
    <BaseText
      {...props}
      fixedStyle={{ fontFamily: BRAND_FACE, fontSize: ofVariant(HEADING_SIZES, variant) }}
    />
  );
}

export function Label({ variant, ...props }: VariantTextProps) {
  return <BaseText {...props} fixedStyle={ofVariant(LABEL_STYLES, variant)} />;
}

/** The text of a link. */
export function A(props: BaseTextProps) {
  return <BaseText {...props} fixedStyle={{ color: colors.infoPrimary }} />;
}

/** What `H2`, `H3` and `HighlightHeading` take: `margin={{ mb: 2 }}`. */
export type headingPropTypes = {
  color?: Color | null;
  margin?: Pick<SpaceProps, "m" | "mb" | "ml" | "mr" | "mt" | "mx" | "my">;
  padding?: Pick<SpaceProps, "p" | "pb" | "pl" | "pr" | "pt" | "px" | "py">;
};

export const headingDefaultProps: Required<headingPropTypes> = {
  color: null,
  margin: { m: null, mb: null, ml: null, mr: null, mt: null, mx: null, my: null },
  padding: { p: null, pb: null, pl: null, pr: null, pt: null, px: null, py: null },
};

export type HeaderProps = Omit<BaseTextProps, keyof headingPropTypes> & headingPropTypes;

/**
 * These calls can stand above `createHeader` because function declarations are hoisted. Each
 * header is made once, out here: made during a render, it would be a new component type every
 * time, and React would remount its text.
 */
export const H1 = createHeader(72);
export const H2 = createHeader(50);
export const H3 = createHeader(36);
export const H4 = createHeader(28);
export const H5 = createHeader(22);
export const H6 = createHeader(14);

function createHeader(fontSize: number) {
  return function Header(props: HeaderProps) {
    // The merge is shallow: `margin={{ mb: 2 }}` replaces the whole default margin, so only `mb`
    // reaches `BaseText`. `color` stays in `textProps`, as null unless it is given.
    const { margin, padding, ...textProps } = { ...headingDefaultProps, ...props };
    // Later props win, so one in `textProps` beats the same one from `margin` or `padding`, and a
    // caller can change the accessibility role, but not the face or the size.
    return (
      <BaseText
        accessibilityRole="header"
        {...margin}
        {...padding}
        {...textProps}
        fixedStyle={{ fontFamily: BRAND_FACE, fontSize }}
      />
    );
  };
}

/**
 * Variants count from 1 and indexes from 0: `Body` with variant 3 reads index 2, which is 16. For
 * 0, 6 or 2.5 nothing is found, and the first value stands in.
 */
function ofVariant<Value>(values: Value[], variant = 1) {
  return values[variant - 1] ?? values[0];
}
