import type { ReactNode } from "react";
import { ActivityIndicator, type StyleProp, type ViewStyle } from "react-native";
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";
import { Pressable } from "./Pressable";

export type ButtonVariant = "primary" | "secondary" | "tertiary";

const shell = tv({
  base: "max-w-full flex-row items-center gap-2 rounded-full border-2",
  variants: {
    drawnVariant: {
      primary: "border-primary-red bg-primary-red",
      secondary: "border-flame-grill-black bg-flame-grill-black",
      tertiary: "border-flame-grill-black bg-transparent",
      disabled: "border-grey-30 bg-grey-30",
      "disabled-tertiary": "border-grey-30 bg-transparent",
    },
    size: { default: "h-14 px-6", compact: "min-h-[38px] px-6.5" },
    fullWidth: { true: "w-full", false: "self-start" },
  },
});

export type ButtonBaseProps = {
  children: ReactNode;
  variant?: ButtonVariant;
  size?: "default" | "compact";
  /** Otherwise it is as wide as its content. */
  fullWidth?: boolean;
  disabled?: boolean;
  /** Takes no press, but keeps its look: for a moment so short that greying out would be a flicker. */
  inert?: boolean;
  /** Shows a spinner in place of the content, and takes no press. */
  loading?: boolean;
  onPress: () => void;
  className?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
  accessibilityHint?: string;
};

/** The pill of every button, around whatever the button says. */
export function ButtonBase({
  children,
  variant = "primary",
  size = "default",
  fullWidth = false,
  disabled = false,
  inert = false,
  loading = false,
  onPress,
  className,
  style,
  testID,
  ...accessibility
}: ButtonBaseProps) {
  return (
    <Pressable
      accessibilityRole="button"
      className={shell({ drawnVariant: getDrawnVariant(variant, disabled), size, fullWidth, className })}
      disabled={disabled || inert || loading}
      hitSlop={size === "compact" ? 5 : undefined}
      onPress={onPress}
      style={style}
      testID={testID}
      {...accessibility}
    >
      {loading ? (
        <ActivityIndicator
          color={variant === "tertiary" ? colors.black : colors.white}
          size="small"
          testID={testID ? `${testID}-loader` : "button-loader"}
        />
      ) : (
        children
      )}
    </Pressable>
  );
}

/** What a button looks like: a disabled one has a look of its own. */
export function getDrawnVariant(variant: ButtonVariant, disabled: boolean) {
  if (!disabled) return variant;
  return variant === "tertiary" ? "disabled-tertiary" : "disabled";
}
