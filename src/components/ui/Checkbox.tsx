import type { ReactNode } from "react";
import { View } from "react-native";
import { CheckboxIndicator } from "./CheckboxIndicator";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type CheckboxProps = {
  checked?: boolean;
  /** A text, or content that brings its own look. */
  label?: ReactNode;
  onPress: () => void;
  testID?: string;
};

export function Checkbox({ checked = false, label, onPress, testID }: CheckboxProps) {
  const isText = typeof label === "string";
  return (
    <Pressable
      accessibilityLabel={isText ? label : undefined}
      accessibilityRole="checkbox"
      aria-checked={checked}
      className="flex-row items-center gap-3"
      hitSlop={8}
      onPress={onPress}
      testID={testID}
    >
      <CheckboxIndicator checked={checked} />
      <View className="flex-1">
        {isText ? <Text className="text-sm leading-relaxed-1.5">{label}</Text> : label}
      </View>
    </Pressable>
  );
}
