import type { ReactNode } from "react";
import { View } from "react-native";
import { CheckboxIndicator } from "./CheckboxIndicator";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

const ROW = "flex-row items-center gap-3";

type CheckboxProps = {
  checked?: boolean;
  label: string;
  /** Shows the label in its stead: with links, or with a look of its own. */
  children?: ReactNode;
  onPress: () => void;
  testID?: string;
};

export function Checkbox({ checked = false, label, children, onPress, testID }: CheckboxProps) {
  const indicator = <CheckboxIndicator checked={checked} />;
  const checkbox = {
    accessibilityLabel: label,
    accessibilityRole: "checkbox",
    "aria-checked": checked,
    hitSlop: 8,
    onPress,
    testID,
  } as const;

  if (!children) {
    return (
      <Pressable className={ROW} {...checkbox}>
        {indicator}
        <Text className="flex-1 text-sm leading-relaxed-1.5">{label}</Text>
      </Pressable>
    );
  }
  return (
    // A screen reader can't reach a link inside a checkbox, so only the box itself is one.
    <Pressable accessible={false} className={ROW} focusable={false} onPress={onPress}>
      <Pressable {...checkbox}>{indicator}</Pressable>
      <View className="flex-1">{children}</View>
    </Pressable>
  );
}
