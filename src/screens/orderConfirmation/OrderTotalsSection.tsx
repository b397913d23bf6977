import { View } from "react-native";
import { KilojoulesNote } from "@/components/checkout/KilojoulesNote";
import { PointsTotalsRow } from "@/components/checkout/PointsTotalsRow";
import { TotalsRow } from "@/components/checkout/TotalsRow";

type OrderTotalsSectionProps = {
  subtotal: string;
  total: string;
  /** What points paid, as a price. */
  zestaPoints?: string;
  pointsSpent: number;
  testID?: string;
};

export function OrderTotalsSection({
  subtotal,
  total,
  zestaPoints,
  pointsSpent,
  testID,
}: OrderTotalsSectionProps) {
  return (
    <View className="gap-6" testID={testID}>
      <View className="gap-2">
        <TotalsRow label="Subtotal" value={subtotal} />
        {!!zestaPoints && (
          <PointsTotalsRow
            amount={zestaPoints}
            pointsSpent={pointsSpent}
            testID={testID && `${testID}-zesta-points`}
          />
        )}
        <TotalsRow label="Total" value={total} variant="total" />
      </View>
      <KilojoulesNote />
    </View>
  );
}
