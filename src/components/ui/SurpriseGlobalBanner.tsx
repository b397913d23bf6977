/*
 * Draws a dark strip with a coupon icon, a message of two lines at most and, if there is a handler
 * for it, a close button. Whether it shows is decided by the caller through `hidden`, since the
 * banner keeps no state of its own.
 */
import { View } from "react-native";
import { colors } from "@/constants";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type SurpriseGlobalBannerProps = {
  message: string;
  /** With it, the banner has a close button. */
  onDismiss?: () => void;
  /**
   * A press on the close button doesn't set this; the caller has to do so in `onDismiss`, or the
   * banner stays.
   */
  hidden?: boolean;
  testID?: string;
};

/** Tells of a free-gift campaign above the menu. */
export function SurpriseGlobalBanner({
  message,
  onDismiss,
  hidden = false,
  testID,
}: SurpriseGlobalBannerProps) {
  // Returns null rather than an invisible view, so a hidden banner takes up no space and can't be
  // reached by a screen reader.
  if (hidden) return null;
  return (
    <View
      className="mx-4 flex-row items-center gap-3 rounded-2xl bg-grey-80 py-3 pr-2 pl-4"
      role="banner"
      testID={testID}
    >
      <icons.coupon fill={colors.white} />
      <Text
        className="flex-1 text-sm font-semibold uppercase text-fresh-white"
        growth="slight"
        numberOfLines={2}
      >
        {message}
      </Text>
      {onDismiss && (
        <Pressable
          accessibilityLabel="Dismiss banner"
          accessibilityRole="button"
          className="-mt-1 self-start p-1"
          hitSlop={8}
          onPress={onDismiss}
          testID={testID && `${testID}-dismiss`}
        >
          <icons.cross fill={colors.white} height={16} width={16} />
        </Pressable>
      )}
    </View>
  );
}
