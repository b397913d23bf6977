/** Above a footer's buttons, and the least below them. */
export const FOOTER_PADDING = 16;

/** A higher inset holds a home indicator or buttons, from which a footer keeps its distance. */
const LOW_INSET = 30;

export function getFooterBottomPadding(bottomInset: number): number {
  return bottomInset > LOW_INSET ? bottomInset + FOOTER_PADDING : Math.max(FOOTER_PADDING, bottomInset);
}

/** What content keeps free at its end, so that a footer with one button covers none of it. */
export function getFooterSpacerHeight(bottomInset: number, { buttonHeight = 48, extraGap = 0 } = {}): number {
  return FOOTER_PADDING + buttonHeight + getFooterBottomPadding(bottomInset) + extraGap;
}
