/*
 * A button with its label on the left and, when given, a price and energy figure on the right.
 * `ButtonBase` draws the button itself, and this component decides the layout and keeps the
 * figures in the colours of the label.
 */
import { View } from "react-native";
import { ButtonBase, type ButtonBaseProps, getDrawnVariant } from "./ButtonBase";
import { ButtonLabel, buttonText } from "./ButtonLabel";
import { Text } from "./Text";

type AddToOrderButtonProps = Omit<ButtonBaseProps, "children" | "size" | "className" | "style"> & {
  children: string;
  /**
   * Null, missing or empty leaves out the whole right-hand side, kilojoules included.
   */
  price?: string | null;
  /** With its unit. Shown only beside a price. */
  kilojoules?: string | null;
};

export function AddToOrderButton({
  children,
  price,
  kilojoules,
  variant = "primary",
  disabled = false,
  loading = false,
  ...props
}: AddToOrderButtonProps) {
  // Uses the drawn variant rather than `variant` itself, because `disabled` has a say in it too;
  // the figures would otherwise not follow the button's state.
  const figure = buttonText({
    drawnVariant: getDrawnVariant(variant, disabled),
    className: "text-sm font-normal leading-relaxed-1.5",
  });
  // `props` is spread last, so an `accessibilityLabel` from the caller replaces the one set here.
  return (
    <ButtonBase
      // Otherwise its texts speak for themselves.
      accessibilityLabel={loading ? children : undefined}
      className={loading ? "justify-center" : "justify-between"}
      disabled={disabled}
      loading={loading}
      variant={variant}
      {...props}
    >
      <ButtonLabel disabled={disabled} variant={variant}>
        {children}
      </ButtonLabel>
      {!!price && (
        <View className="flex-row items-center gap-1.5">
          <Text className={figure}>{price}</Text>
          {!!kilojoules && (
            <>
              <Text aria-hidden className={`${figure} opacity-50`}>
                /
              </Text>
              <Text className={figure}>{kilojoules}</Text>
            </>
          )}
        </View>
      )}
    </ButtonBase>
  );
}
