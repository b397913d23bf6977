/*
 * Checks both spacings around the threshold of 30: an inset of 31 gives 31 + 16 = 47 below the
 * buttons, and 16 + 48 + 47 = 111 for content.
 */
import { getFooterBottomPadding, getFooterSpacerHeight } from "./footerSpacing";

test.each([
  { inset: 0, padding: 16, spacer: 80 },
  { inset: 30, padding: 30, spacer: 94 },
  { inset: 31, padding: 47, spacer: 111 },
])(
  "over an inset of $inset a footer keeps $padding free, and content $spacer",
  ({ inset, padding, spacer }) => {
    expect(getFooterBottomPadding(inset)).toBe(padding);
    expect(getFooterSpacerHeight(inset)).toBe(spacer);
  },
);
