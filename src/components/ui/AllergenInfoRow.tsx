import { View } from "react-native";
import { Text } from "./Text";

/** Any larger, and "Contains" breaks in its column. */
const LARGEST_LABEL_SCALE = 1.6;

type AllergenInfoRowProps = { label: string; value?: string | null; testID?: string };

/** Draws nothing without a value. */
export function AllergenInfoRow({ label, value, testID }: AllergenInfoRowProps) {
  if (!value) return null;
  return (
    <View className="flex-row py-1.5" testID={testID}>
      <Text className="w-1/3 pr-2 text-sm font-semibold" maxFontSizeMultiplier={LARGEST_LABEL_SCALE}>
        {label}
      </Text>
      <Text className="w-2/3 text-sm">{value}</Text>
    </View>
  );
}
