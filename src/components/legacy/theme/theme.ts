import { colors } from "@/constants";
import { rem } from "@/services/rem";

/** The legacy kit's tokens. Its colours are the palette that the design kit draws from too. */
export const theme = {
  fonts: {
    baseFontFamily: "Barlow",
    brandFontFamily: "ReravoDaro-Zazovuz",
  },
  space: [0, rem(1), rem(2), rem(3), rem(4), rem(5), rem(6), rem(7), rem(8), rem(9), rem(10)],
  colors,
  /** The newer visual identity. */
  newVI: {
    colors: {
      freshWhite: colors.freshWhite,
      flameGrillBlack: colors.flameGrillBlack,
      backgroundPrimary: colors.newBackgroundPrimary,
      backgroundSecondary: colors.newBackgroundSecondary,
      backgroundTertiary: colors.newBackgroundTertiary,
      backgroundQuaternary: colors.newBackgroundQuaternary,
      textPrimary: colors.flameGrillBlack,
      textSecondary: colors.newTextSecondary,
      borderSecondary: colors.newBorderSecondary,
    },
    /** A key is roughly the size in steps of 4 pixels. */
    spacing: {
      0: rem(0),
      1: rem(0.33),
      3: rem(1),
      4: rem(1.33),
      8: rem(2.67),
      10: rem(3.33),
      15: rem(5),
      30: rem(10),
    },
  },
} as const;

export type Theme = typeof theme;
