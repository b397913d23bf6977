import { View } from "react-native";
import { Text } from "@/components/ui";
import { formatPointsDisplay } from "@/formatters";

type PointsTotalsRowProps = {
  /** What the points pay, as a price. */
  amount: string;
  pointsSpent?: number;
  testID?: string;
};

/** The line of a bill that takes the points' share off. */
export function PointsTotalsRow({ amount, pointsSpent, testID }: PointsTotalsRowProps) {
  return (
    <View className="flex-row items-center gap-4" testID={testID}>
      <Text className="flex-1 text-sm text-grey-70">
        Zesta-Perks Points
        {!!pointsSpent && <Text className="font-semibold">{` ${formatPointsDisplay(pointsSpent)}pts`}</Text>}
      </Text>
      <Text className="text-sm font-semibold text-customer-rewards-3">{`-${amount}`}</Text>
    </View>
  );
}
