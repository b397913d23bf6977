import type { ReactNode } from "react";
import { View } from "react-native";
import { ButtonBase, type ButtonBaseProps, getDrawnVariant } from "./ButtonBase";
import { ButtonLabel, buttonText } from "./ButtonLabel";
import { Text } from "./Text";

type CartViewButtonProps = Omit<ButtonBaseProps, "children" | "className" | "size" | "style"> & {
  children: string;
  badge?: string | number | null;
  /** Stands in the badge's circle in place of `badge`. */
  badgeContent?: ReactNode;
  price?: string | null;
  /** Shown while loading in place of the spinner. The button then still takes presses: pass `disabled` as well. */
  loadingText?: string;
};

/** A wide button with a count at its left end and a price at its right. */
export function CartViewButton({
  children,
  badge,
  badgeContent,
  price,
  loadingText,
  loading = false,
  variant = "primary",
  disabled = false,
  ...props
}: CartViewButtonProps) {
  const inBadge =
    badgeContent ?? (badge !== undefined && badge !== null && <CartBadgeText>{badge}</CartBadgeText>);
  const showsSpinner = loading && !loadingText;
  return (
    <ButtonBase
      // Otherwise its texts speak for themselves.
      accessibilityLabel={showsSpinner ? children : undefined}
      className="justify-center"
      disabled={disabled}
      loading={showsSpinner}
      style={{ paddingLeft: 16, paddingRight: 16 }}
      variant={variant}
      {...props}
    >
      <View className="min-w-16 grow items-start">
        {inBadge && (
          <View className="size-8 items-center justify-center rounded-full bg-black/20">{inBadge}</View>
        )}
      </View>
      <ButtonLabel disabled={disabled} variant={variant}>
        {loading && loadingText ? loadingText : children}
      </ButtonLabel>
      <View className="min-w-16 grow items-end">
        {!!price && (
          <Text
            className={buttonText({
              drawnVariant: getDrawnVariant(variant, disabled),
              className: "text-base",
            })}
            // Badge, label and price share one line of a fixed height.
            growth="slight"
            numberOfLines={1}
          >
            {price}
          </Text>
        )}
      </View>
    </ButtonBase>
  );
}

export function CartBadgeText({ children }: { children: string | number }) {
  return (
    <Text
      className="text-center text-base font-bold text-fresh-white"
      growth="slight"
      style={{ includeFontPadding: false }}
    >
      {children}
    </Text>
  );
}
