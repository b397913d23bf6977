/*
 * Stacks a semibold label over its value. Both texts are drawn as given, with no formatting or
 * check for empty ones.
 */
import { View } from "react-native";
import { Text } from "./Text";

type LabeledValueProps = { label: string; value: string; testID?: string };

export function LabeledValue({ label, value, testID }: LabeledValueProps) {
  return (
    <View className="gap-1" testID={testID}>
      <Text className="text-lg font-semibold leading-tight-1.2">{label}</Text>
      <Text className="text-base leading-relaxed-1.5">{value}</Text>
    </View>
  );
}
