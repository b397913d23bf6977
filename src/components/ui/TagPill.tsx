import { LinearGradient } from "expo-linear-gradient";
import { StyleSheet, View } from "react-native";
import { Text } from "./Text";

const BEST_VALUE = "Best Value";

/** By the label as the menu writes it, letter for letter. */
const BADGE_COLORS = new Map([
  ["Our Choice", "bg-badge-yellow"],
  ["new", "bg-badge-turquoise"],
  [BEST_VALUE, "bg-badge-lavender"],
]);

export type Tag = { label: string };

export function TagPill({ label }: Tag) {
  if (label === BEST_VALUE) {
    return (
      <View className="min-h-[22px] max-w-full justify-center overflow-hidden rounded-[38px] px-2 pb-px">
        <LinearGradient
          colors={["#640B14", "#F7443E"]}
          end={{ x: 1, y: 0.5 }}
          start={{ x: 0, y: 0.5 }}
          style={StyleSheet.absoluteFill}
        />
        <Text className={`text-sm font-bold ${getTagTextStyle(label)}`}>{label}</Text>
      </View>
    );
  }
  return (
    <View className={`min-h-[22px] max-w-full justify-center rounded-full px-2 ${getTagBadgeStyle(label)}`}>
      <Text className={`text-sm font-semibold capitalize ${getTagTextStyle(label)}`}>{label}</Text>
    </View>
  );
}

export function getTagBadgeStyle(label: string): string {
  return BADGE_COLORS.get(label) ?? "bg-grey-60";
}

export function getTagTextStyle(label: string): string {
  const isOnDark = label === BEST_VALUE || !BADGE_COLORS.has(label);
  return isOnDark ? "text-white" : "text-flame-grill-black";
}
