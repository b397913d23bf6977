/*
 * Dresses `StockButton` as a filled, rounded button by merging the caller's colours into a shared
 * body style.
 */
import type { Color } from "./resolveStyleProps";
import { CAPITAL_TITLE, ROUNDED_BODY, StockButton, type StockButtonProps } from "./StockButton";

type ButtonProps = StockButtonProps & {
  /** Colours the border too, whatever `borderColor` says. */
  backgroundColor?: Color;
  borderColor?: Color;
  textColor?: Color;
};

export function Button({
  backgroundColor,
  borderColor = "black",
  textColor = "white",
  ...props
}: ButtonProps) {
  // The colours follow the spread, so they win over the same keys in `ROUNDED_BODY`. With only
  // `borderColor` given, the ground stays black.
  const body = {
    ...ROUNDED_BODY,
    bg: backgroundColor ?? "black",
    borderColor: backgroundColor ?? borderColor,
  };
  return (
    <StockButton {...props} body={body} color={textColor} disabledColor="grey300" text={CAPITAL_TITLE} />
  );
}
