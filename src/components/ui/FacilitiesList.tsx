/*
 * Splits a list of names into two halves and draws each as a column of ticked rows. Order runs
 * down the left column, then down the right.
 */
import { View } from "react-native";
import { colors } from "@/constants";
import { icons } from "./icons";
import { Text } from "./Text";

type FacilitiesListProps = { facilities?: readonly string[] | null; testID?: string };

/** Two ticked columns; an odd one goes to the left. */
export function FacilitiesList({ facilities, testID }: FacilitiesListProps) {
  // Covers null, a missing list and an empty one.
  if (!facilities?.length) return null;
  // Five names give 3 and 2. One gives 1 and 0, and the empty column still holds its half of the
  // width.
  const half = Math.ceil(facilities.length / 2);
  return (
    <View className="flex-row gap-2" testID={testID}>
      <Column facilities={facilities.slice(0, half)} />
      <Column facilities={facilities.slice(half)} />
    </View>
  );
}

/**
 * Names serve as keys, so they must differ within a column.
 */
function Column({ facilities }: { facilities: string[] }) {
  return (
    <View className="flex-1 gap-2">
      {facilities.map((facility) => (
        <View
          accessibilityLabel={facility}
          accessibilityRole="text"
          accessible
          className="flex-row gap-1"
          key={facility}
        >
          <View className="size-6 items-center justify-center">
            <icons.check fill={colors.black} height={16} width={16} />
          </View>
          <Text className="flex-1 self-end text-base leading-relaxed-1.5">{facility}</Text>
        </View>
      ))}
    </View>
  );
}
