/*
 * Gives each text style its font, size, weight and line height, with the families taken from the
 * theme once at load. Line heights are pixels, 1.2 to 1.5 times the size: a size of 18 has 27 in
 * `bodyStandard` and 21.6 in `productTile`. `as const` keeps each weight a literal type, so it can
 * index a record of weight names.
 */
import { theme } from "./theme";

const { baseFontFamily, brandFontFamily } = theme.fonts;

/** The text styles of the newer visual identity. */
export const newVITypography = {
  bodyStandard: { fontFamily: baseFontFamily, fontSize: 18, fontWeight: "400", lineHeight: 27 },
  bodyMedium: { fontFamily: baseFontFamily, fontSize: 20, fontWeight: "400", lineHeight: 28 },
  bodyExtraSmall: { fontFamily: baseFontFamily, fontSize: 14, fontWeight: "400", lineHeight: 21 },
  bodyStandardSemi: { fontFamily: baseFontFamily, fontSize: 18, fontWeight: "600", lineHeight: 25.2 },
  bodySmallSemi: { fontFamily: baseFontFamily, fontSize: 16, fontWeight: "600", lineHeight: 21.6 },
  bodyExtraSmallSemi: { fontFamily: baseFontFamily, fontSize: 14, fontWeight: "600", lineHeight: 18.9 },
  bodyXxSmallSemi: { fontFamily: baseFontFamily, fontSize: 12, fontWeight: "600", lineHeight: 16.2 },
  bodyXxSmall: { fontFamily: baseFontFamily, fontSize: 12, fontWeight: "400", lineHeight: 18 },
  productTile: { fontFamily: baseFontFamily, fontSize: 18, fontWeight: "600", lineHeight: 21.6 },
  linkStandard: { fontFamily: baseFontFamily, fontSize: 14, fontWeight: "700", lineHeight: 16.8 },
  linkMedium: { fontFamily: baseFontFamily, fontSize: 18, fontWeight: "600", lineHeight: 21.6 },
  buttonSmall: { fontFamily: baseFontFamily, fontSize: 12, fontWeight: "600", lineHeight: 16.2 },
  titleH6: { fontFamily: brandFontFamily, fontSize: 20, fontWeight: "400", lineHeight: 24 },
} as const;
