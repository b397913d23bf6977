import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

const pill = tv({
  slots: {
    capsule: "min-h-9 justify-center self-start rounded-full px-4",
    text: "text-base font-semibold leading-tight-1.2",
  },
  variants: {
    selected: {
      true: { capsule: "bg-flame-grill-black", text: "text-fresh-white" },
      false: { capsule: "bg-warm-white-4" },
    },
  },
});

type PillProps = {
  label: string;
  selected?: boolean;
  /** Without it the pill takes no touches. */
  onPress?: () => void;
  testID?: string;
  accessibilityLabel?: string;
  accessibilityHint?: string;
};

export function Pill({
  label,
  selected = false,
  onPress,
  testID,
  accessibilityLabel,
  accessibilityHint,
}: PillProps) {
  const { capsule, text } = pill({ selected });
  const content = (
    <View className={capsule()} testID={testID}>
      <Text className={text()}>{label}</Text>
    </View>
  );
  if (!onPress) return content;
  return (
    <Pressable
      accessibilityHint={accessibilityHint}
      accessibilityLabel={accessibilityLabel || label}
      accessibilityRole="button"
      className="self-start"
      hitSlop={6}
      onPress={onPress}
      testID={testID && `${testID}-pressable`}
    >
      {content}
    </Pressable>
  );
}
