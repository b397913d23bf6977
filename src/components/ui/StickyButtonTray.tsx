/*
 * Draws a padded row with a main button and, to its left, an optional second one. It holds no
 * state: labels, handlers and the disabled and loading flags come from the caller and go on to
 * `Button`. Both buttons sit in `flex-1` boxes, so two share the width equally and one alone fills
 * it.
 */
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { tv } from "tailwind-variants/lite";
import { Button } from "./Button";

/**
 * The least space under the buttons, for screens with little or no bottom inset.
 */
const MIN_BOTTOM_PADDING = 8;

const tray = tv({
  base: "flex-row gap-2 px-4 pt-4",
  variants: { variant: { dark: "bg-flame-grill-black", light: "bg-warm-white-2" } },
});

type StickyButtonTrayProps = {
  primaryLabel: string;
  primaryOnPress: () => void;
  primaryDisabled?: boolean;
  primaryLoading?: boolean;
  primaryLoadingText?: string;
  /** The second button needs both its label and its handler. */
  secondaryLabel?: string;
  secondaryOnPress?: () => void;
  secondaryDisabled?: boolean;
  variant?: "dark" | "light";
  testID?: string;
};

/** One or two buttons at the foot of a full-screen step. The screen gives it its place. */
export function StickyButtonTray({
  primaryLabel,
  primaryOnPress,
  primaryDisabled,
  primaryLoading,
  primaryLoadingText,
  secondaryLabel,
  secondaryOnPress,
  secondaryDisabled,
  variant = "dark",
  testID,
}: StickyButtonTrayProps) {
  // The larger of the two counts, not their sum: an inset of 34 gives 34, and an inset of 0 gives
  // 8.
  const paddingBottom = Math.max(useSafeAreaInsets().bottom, MIN_BOTTOM_PADDING);
  return (
    <View className={tray({ variant })} style={{ paddingBottom }} testID={testID}>
      {!!secondaryLabel && secondaryOnPress && (
        <View className="flex-1">
          <Button
            disabled={secondaryDisabled}
            fullWidth
            onPress={secondaryOnPress}
            testID={testID && `${testID}-secondary`}
            variant="secondary"
          >
            {secondaryLabel}
          </Button>
        </View>
      )}
      <View className="flex-1">
        <Button
          disabled={primaryDisabled}
          fullWidth
          loading={primaryLoading}
          loadingText={primaryLoadingText}
          onPress={primaryOnPress}
          testID={testID && `${testID}-primary`}
        >
          {primaryLabel}
        </Button>
      </View>
    </View>
  );
}
