/*
 * Draws the words on a button and picks their colour. `getDrawnVariant` folds the variant and the
 * disabled state into one key, which `buttonText` turns into a text class.
 */
import { tv } from "tailwind-variants/lite";
import { type ButtonVariant, getDrawnVariant } from "./ButtonBase";
import { Text } from "./Text";

/** The colour of whatever a button says. */
export const buttonText = tv({
  variants: {
    drawnVariant: {
      primary: "text-fresh-white",
      secondary: "text-fresh-white",
      tertiary: "text-flame-grill-black",
      disabled: "text-fresh-white",
      "disabled-tertiary": "text-grey-30",
    },
  },
});

type ButtonLabelProps = {
  children: string;
  variant?: ButtonVariant;
  disabled?: boolean;
  numberOfLines?: number;
};

/**
 * Both `variant` and `disabled` have to match those of the button around it, since the label can't
 * read them from there.
 */
export function ButtonLabel({
  children,
  variant = "primary",
  disabled = false,
  numberOfLines = 2,
}: ButtonLabelProps) {
  return (
    <Text
      className={buttonText({
        drawnVariant: getDrawnVariant(variant, disabled),
        className: "shrink text-center text-xs font-semibold uppercase leading-normal-1.35 tracking-button",
      })}
      // The pill doesn't grow: two lines fit it up to this size.
      growth="moderate"
      numberOfLines={numberOfLines}
    >
      {children}
    </Text>
  );
}
