import { View } from "react-native";
import { colors } from "@/constants";
import { fieldBox } from "./Field";
import { type Drawing, icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type SelectDropdownProps = {
  value?: string | null;
  placeholder?: string;
  icon?: Drawing;
  onPress: () => void;
  /** It takes no press, but looks the same. */
  disabled?: boolean;
  testID?: string;
};

/** Looks like a closed drop-down. What opens on a press is up to the caller. */
export function SelectDropdown({
  value,
  placeholder,
  icon: LeadingIcon,
  onPress,
  disabled = false,
  testID,
}: SelectDropdownProps) {
  return (
    <View className="flex-row items-center gap-3" testID={testID}>
      {LeadingIcon && <LeadingIcon fill={colors.black} height={24} width={24} />}
      <Pressable
        accessibilityLabel={value || placeholder}
        accessibilityRole="button"
        className={fieldBox({ className: "h-[46px] flex-1 flex-row items-center gap-2 px-3" })}
        disabled={disabled}
        onPress={onPress}
        testID={testID && `${testID}-button`}
      >
        <Text
          className={`flex-1 text-sm leading-relaxed-1.5 ${value ? "" : "text-grey-70"}`}
          numberOfLines={1}
        >
          {value || placeholder}
        </Text>
        <icons.angleDown fill={colors.black} height={24} width={24} />
      </Pressable>
    </View>
  );
}
