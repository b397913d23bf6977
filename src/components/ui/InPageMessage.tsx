/*
 * Draws a tinted box with an icon at the left and, stacked beside it, a heading, a body and a
 * link. The variant alone picks the tint, the icon and the icon's colour. A part whose text is
 * empty or missing is left out, and the box itself is drawn even when none is given.
 */
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";
import { icons } from "./icons";
import { Text } from "./Text";
import { TextLink } from "./TextLink";

/**
 * Shares its three keys with the variants of `box` and with names in `icons`, so a new kind of
 * message needs an entry in each.
 */
const MARK_COLORS = { warning: colors.alertWarning, info: colors.alertInfo, error: colors.alertError };

const box = tv({
  base: "flex-row gap-3 rounded-lg px-4 py-2",
  variants: { variant: { warning: "bg-warning-tint", info: "bg-info-tint", error: "bg-error-tint" } },
});

type InPageMessageProps = {
  variant?: "warning" | "info" | "error";
  heading?: string | null;
  body?: string | null;
  /** The link shows only when it has both a text and a handler. */
  linkText?: string | null;
  onLinkPress?: () => void;
  testID?: string;
};

/** A note, a warning or an error that stands in the page, beside what it is about. */
export function InPageMessage({
  variant = "warning",
  heading,
  body,
  linkText,
  onLinkPress,
  testID,
}: InPageMessageProps) {
  // Needs its capital letter: JSX would read a lowercase `<mark>` as the name of a built-in
  // element.
  const Mark = icons[variant];
  return (
    <View
      accessibilityLiveRegion="polite"
      accessibilityRole="alert"
      className={box({ variant })}
      testID={testID}
    >
      <View className="h-8 justify-center">
        <Mark fill={MARK_COLORS[variant]} height={16} width={16} />
      </View>
      <View className="flex-1 py-1.5">
        {!!heading && <Text className="text-sm font-semibold leading-normal-1.35">{heading}</Text>}
        {!!body && <Text className="text-sm leading-relaxed-1.5">{body}</Text>}
        {!!linkText && onLinkPress && (
          <View className="mt-2 items-start">
            <TextLink onPress={onLinkPress}>{linkText}</TextLink>
          </View>
        )}
      </View>
    </View>
  );
}
