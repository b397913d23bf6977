/*
 * Lays out the price lines of an order from text that is already formatted, so it does no sums and
 * can't check that the lines add up. Subtotal and total are always there, and the others appear
 * only when they have something to show.
 */
import { View } from "react-native";
import { PointsTotalsRow } from "@/components/checkout/PointsTotalsRow";
import { TotalsRow } from "@/components/checkout/TotalsRow";

/** All amounts are prices as they are shown: "$4.50". */
type CheckoutTotalsProps = {
  subtotal: string;
  total: string;
  /**
   * Needed even when delivery is free: without it there is no row to say "FREE". "$0.00" is a
   * non-empty text and does get a row.
   */
  deliveryCost?: string | null;
  /**
   * Given without a sign: "$2.00" is shown as "-$2.00".
   */
  discount?: string;
  /** What points pay. */
  zestaPoints?: string;
  zestaPointsSpent?: number;
  /**
   * The name stands in for a missing id as key and test id, so surcharges without ids need
   * different names.
   */
  surcharges?: readonly { id?: string; name: string; formattedAmount: string }[];
  /** The delivery is free. */
  isDiscountApplied?: boolean;
  /**
   * Named in the label only when isDiscountApplied is set.
   */
  deliverySponsor?: string | null;
  testID?: string;
};

export function CheckoutTotals({
  subtotal,
  total,
  deliveryCost,
  discount,
  zestaPoints,
  zestaPointsSpent,
  surcharges = [],
  isDiscountApplied = false,
  deliverySponsor,
  testID,
}: CheckoutTotalsProps) {
  return (
    <View className="gap-2" testID={testID}>
      <TotalsRow label="Subtotal" testID="checkout-subtotal" value={subtotal} />
      {!!deliveryCost && (
        <TotalsRow
          label={isDiscountApplied && deliverySponsor ? `Delivery (${deliverySponsor})` : "Delivery"}
          testID="checkout-delivery"
          value={isDiscountApplied ? "FREE" : deliveryCost}
        />
      )}
      {!!discount && (
        <TotalsRow label="Discount" testID="checkout-discount" value={`-${discount}`} variant="discount" />
      )}
      {surcharges.map(({ name, id = name, formattedAmount }) => (
        <TotalsRow key={id} label={name} testID={`checkout-surcharge-${id}`} value={formattedAmount} />
      ))}
      {!!zestaPoints && (
        <PointsTotalsRow amount={zestaPoints} pointsSpent={zestaPointsSpent} testID="checkout-zesta-points" />
      )}
      <TotalsRow label="Total" testID="checkout-total" value={total} variant="total" />
    </View>
  );
}
