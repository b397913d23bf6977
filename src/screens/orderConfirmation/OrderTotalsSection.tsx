/*
 * Lays out the price rows of an order from strings that are already formatted, without doing any
 * sums. An optional row is left out when its string is missing.
 */
import { View } from "react-native";
import { KilojoulesNote } from "@/components/checkout/KilojoulesNote";
import { PointsTotalsRow } from "@/components/checkout/PointsTotalsRow";
import { TotalsRow } from "@/components/checkout/TotalsRow";

type OrderTotalsSectionProps = {
  /** Of the lines. All rows together make the total. */
  subtotal: string;
  delivery?: string;
  /**
   * Comes without a sign; the minus is put in front when the row is drawn.
   */
  discount?: string;
  /**
   * The name serves as the row's key, so two surcharges in one order need different names.
   */
  surcharges: readonly { name: string; price: string }[];
  /**
   * The snapshot passes the part paid in money, after points are taken off.
   */
  total: string;
  /** What points paid, as a price. */
  zestaPoints?: string;
  /**
   * A bare number, used just when zestaPoints is present.
   */
  pointsSpent: number;
  testID?: string;
};

export function OrderTotalsSection({
  subtotal,
  delivery,
  discount,
  surcharges,
  total,
  zestaPoints,
  pointsSpent,
  testID,
}: OrderTotalsSectionProps) {
  return (
    <View className="gap-6" testID={testID}>
      <View className="gap-2">
        <TotalsRow label="Subtotal" value={subtotal} />
        {!!delivery && <TotalsRow label="Delivery" value={delivery} />}
        {!!discount && <TotalsRow label="Discount" value={`-${discount}`} variant="discount" />}
        {surcharges.map(({ name, price }) => (
          <TotalsRow key={name} label={name} value={price} />
        ))}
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
