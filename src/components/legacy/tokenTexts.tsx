/*
 * Makes one text component for each style in `newVITypography`. `createTokenText` closes over a
 * style and returns a component that hands it to `BaseText` together with the caller's props. The
 * `VI` names are aliases, so either import yields the same component.
 */
import type { TextProps, TextStyle } from "react-native";
import { BaseText } from "./BaseText";
import type { TextStyleProps } from "./resolveStyleProps";
import { newVITypography } from "./theme";

export const BodyStandard = createTokenText(newVITypography.bodyStandard);
export const BodyMedium = createTokenText(newVITypography.bodyMedium);
export const BodyExtraSmall = createTokenText(newVITypography.bodyExtraSmall);
export const BodyStandardSemi = createTokenText(newVITypography.bodyStandardSemi);
export const BodySmallSemi = createTokenText(newVITypography.bodySmallSemi);
export const BodyExtraSmallSemi = createTokenText(newVITypography.bodyExtraSmallSemi);
export const BodyXxSmallSemi = createTokenText(newVITypography.bodyXxSmallSemi);
export const BodyXxSmall = createTokenText(newVITypography.bodyXxSmall);
export const ProductTile = createTokenText(newVITypography.productTile);
export const LinkStandard = createTokenText(newVITypography.linkStandard);
export const LinkMedium = createTokenText(newVITypography.linkMedium);
export const ButtonSmall = createTokenText(newVITypography.buttonSmall);
export const TitleH6 = createTokenText(newVITypography.titleH6, "header");

export {
  BodyExtraSmall as VIBodyExtraSmall,
  BodyExtraSmallSemi as VIBodyExtraSmallSemi,
  BodyMedium as VIBodyMedium,
  BodySmallSemi as VIBodySmallSemi,
  BodyStandard as VIBodyStandard,
  BodyStandardSemi as VIBodyStandardSemi,
  BodyXxSmall as VIBodyXxSmall,
  BodyXxSmallSemi as VIBodyXxSmallSemi,
  ButtonSmall as VIButtonSmall,
  LinkMedium as VILinkMedium,
  LinkStandard as VILinkStandard,
  ProductTile as VIProductTile,
  TitleH6 as VITitleH6,
};

/**
 * Call it at module level: each call makes a new component type, and a call during render would
 * have React remount the text each time. Being hoisted, it can serve the constants above.
 */
function createTokenText(token: TextStyle, role?: "header") {
  return function TokenText(props: TextProps & TextStyleProps) {
    // The role stands before the spread, so a caller can replace it; `fixedStyle` stands after it,
    // so a caller can't.
    return <BaseText accessibilityRole={role} {...props} fixedStyle={token} />;
  };
}
