/*
 * Draws one pressable menu row: an optional icon, a label with an optional subtitle, and a mark at
 * the end that tells inner pages from outside ones. `disabled` reaches the press handling, the
 * label's variant and both drawings' fill, so a new state has to be carried through all of them.
 */
import { useId } from "react";
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";
import { type Drawing, icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

/**
 * A variant is picked for `false` as well, so the label has a colour of its own in either state.
 */
const rowLabel = tv({
  base: "text-base font-semibold leading-normal-1.4",
  variants: { disabled: { true: "text-grey-40", false: "text-flame-grill-black" } },
});

type MenuListItemProps = {
  /**
   * A component and not an element, because the row itself sets its fill and size.
   */
  icon?: Drawing;
  label: string;
  /**
   * Null and an empty string count as no subtitle: neither the text, the hint nor the description
   * is set.
   */
  subtitle?: string | null;
  onPress: () => void;
  /** The row leads out of the app. */
  isExternal?: boolean;
  disabled?: boolean;
  testID?: string;
};

/** A row that leads to another page. */
export function MenuListItem({
  icon: RowIcon,
  label,
  subtitle,
  onPress,
  isExternal = false,
  disabled = false,
  testID,
}: MenuListItemProps) {
  // The capital letter is needed, as JSX would take a lowercase name for a built-in element.
  const Mark = isExternal ? icons.externalLink : icons.angleRight;
  // Each row needs an id of its own, or `aria-describedby` could point to another row's subtitle.
  // As a hook it runs even when there is no subtitle to carry it.
  const subtitleId = useId();
  return (
    // The label hides the subtitle from a screen reader. Android reads the hint after it, a browser the description.
    <Pressable
      accessibilityHint={subtitle || undefined}
      accessibilityLabel={label}
      accessibilityRole="button"
      aria-describedby={subtitle ? subtitleId : undefined}
      className="min-h-[57px] flex-row items-center gap-4 border-b border-black/10 pr-4 pl-5"
      disabled={disabled}
      onPress={onPress}
      testID={testID}
    >
      {RowIcon && <RowIcon fill={disabled ? colors.grey40 : colors.black} height={24} width={24} />}
      <View className="flex-1 py-1.5">
        <Text className={rowLabel({ disabled })} numberOfLines={2}>
          {label}
        </Text>
        {!!subtitle && (
          <Text className="text-sm leading-normal-1.4 text-grey-70" id={subtitleId}>
            {subtitle}
          </Text>
        )}
      </View>
      <Mark fill={disabled || isExternal ? colors.grey40 : colors.black} height={20} width={20} />
    </Pressable>
  );
}
