import { useId } from "react";
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

const valueText = tv({
  base: "min-w-0 flex-1 py-2 text-right text-base leading-relaxed-1.5",
  variants: { isMuted: { true: "text-grey-70", false: "text-flame-grill-black" } },
});

type ProfileListItemProps = {
  label: string;
  value?: string | null;
  placeholder?: string;
  showChevron?: boolean;
  valueDisabled?: boolean;
  /** Without it the row is only read. */
  onPress?: () => void;
  accessibilityLabel?: string;
  testID?: string;
};

export function ProfileListItem({
  label,
  value,
  placeholder,
  showChevron = false,
  valueDisabled = false,
  onPress,
  accessibilityLabel = label,
  testID,
}: ProfileListItemProps) {
  const shownText = value || placeholder;
  const valueId = useId();
  const row = (
    <View
      className="min-h-[57px] flex-row items-center gap-4 border-b border-black/10 pr-4 pl-5"
      testID={testID}
    >
      <Text className="text-base font-semibold leading-normal-1.4">{label}</Text>
      <View className="flex-1 flex-row items-center justify-end gap-1">
        {!!shownText && (
          <Text className={valueText({ isMuted: valueDisabled || !value })} id={valueId}>
            {shownText}
          </Text>
        )}
        {/* Without the chevron too, so that all values end in one line. */}
        <View className="size-5">
          {showChevron && <icons.angleRight fill={colors.black} height={20} width={20} />}
        </View>
      </View>
    </View>
  );
  if (!onPress) return row;
  return (
    // The label hides the value from a screen reader. Android reads the hint after it, a browser the description.
    <Pressable
      accessibilityHint={shownText}
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="button"
      aria-describedby={valueId}
      onPress={onPress}
    >
      {row}
    </Pressable>
  );
}
