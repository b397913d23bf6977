/*
 * Draws underlined text that can be pressed, with an optional icon before it. The variant colours
 * the text through its class and the icon through a default value.
 */
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";
import type { Drawing } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

const linkText = tv({
  base: "shrink text-lg font-semibold leading-[26px] underline",
  variants: { variant: { default: "text-flame-grill-black", destructive: "text-primary-red" } },
});

type IconTextLinkProps = {
  children: string;
  icon?: Drawing;
  onPress: () => void;
  variant?: "default" | "destructive";
  /** In place of the variant's colour, for the icon alone. */
  iconColor?: string;
  /**
   * Has no effect without an icon.
   */
  iconSize?: number;
  testID?: string;
};

/**
 * The default of `iconColor` reads `variant`, so it has to come after it in the list.
 * "destructive" gives a red icon unless a colour is passed.
 */
export function IconTextLink({
  children,
  icon: LinkIcon,
  onPress,
  variant = "default",
  iconColor = variant === "destructive" ? colors.primaryRed : colors.black,
  iconSize = 24,
  testID,
}: IconTextLinkProps) {
  return (
    <Pressable
      accessibilityRole="link"
      className="flex-row items-end gap-2"
      hitSlop={10}
      onPress={onPress}
      testID={testID}
    >
      {LinkIcon && <LinkIcon fill={iconColor} height={iconSize} width={iconSize} />}
      <Text className={linkText({ variant })}>{children}</Text>
    </Pressable>
  );
}
