import type { ReactNode } from "react";
import { View } from "react-native";
import { Icon } from "@/components/ui/Icon";
import { TouchableOpacity } from "./TouchableOpacity";
import { Body } from "./typography";

type PickerTriggerProps = {
  /** What has been picked. The placeholder shows without it. */
  children: ReactNode;
  placeholder?: string;
  onPress: () => void;
};

/** The inside of a `Dropdown`'s box. The arrow is part of it, so that it takes a press too. */
export function PickerTrigger({ children, placeholder, onPress }: PickerTriggerProps) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      className="min-h-[43px] flex-row items-center pr-2.5"
      onPress={onPress}
    >
      <View className="flex-1">
        {children ?? (
          <Body color="grey300" variant={2}>
            {placeholder}
          </Body>
        )}
      </View>
      <Icon fill="grey300" name="angle-down" />
    </TouchableOpacity>
  );
}
