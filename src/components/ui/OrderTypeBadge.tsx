/*
 * Draws a label with a tick, which a screen reader meets as a single text.
 */
import { View } from "react-native";
import { colors } from "@/constants";
import { icons } from "./icons";
import { Text } from "./Text";

/** Says that a restaurant takes orders of this type. */
export function OrderTypeBadge({ label, testID }: { label: string; testID?: string }) {
  // `accessible` makes one element of the children. `Pick up` is then read as "Pick up available",
  // which puts the tick's meaning into words.
  return (
    <View
      accessibilityLabel={`${label} available`}
      accessibilityRole="text"
      accessible
      className="flex-row items-center gap-0.5 self-start rounded bg-fresh-white py-1 pr-1 pl-2"
      testID={testID}
    >
      <Text className="text-xs font-semibold">{label}</Text>
      <View className="size-4 items-center justify-center">
        <icons.tick fill={colors.goGreen} height={10} width={10} />
      </View>
    </View>
  );
}
