import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { PointsTotalsRow } from "@/components/checkout/PointsTotalsRow";
import { TotalsRow } from "@/components/checkout/TotalsRow";
import { Text } from "@/components/ui";
import { priceFormatter } from "@/formatters";
import { useRootStore } from "@/stores/RootStoreContext";
import { useCartPointsRedemption } from "./useCartPointsRedemption";

export const CartTotals = observer(function CartTotals() {
  const { CartStore, OrderingContextStore } = useRootStore();
  const { loyaltyAppliedCents, pointsSpent } = useCartPointsRedemption();
  const { discountPrices, subtotalPrices, surcharges, totalPrices } = CartStore;

  return (
    <View className="gap-2 rounded-2xl bg-fresh-white p-4" testID="cart-totals">
      <TotalsRow label="Subtotal" value={subtotalPrices.formattedPrice} />
      {OrderingContextStore.isDelivery && <DeliveryRow />}
      {discountPrices.cents > 0 && (
        <TotalsRow label="Discount" value={`-${discountPrices.formattedPrice}`} variant="discount" />
      )}
      {surcharges.map(({ formattedAmount, name }) => (
        <TotalsRow key={name} label={name} value={formattedAmount} />
      ))}
      {loyaltyAppliedCents > 0 && (
        <PointsTotalsRow amount={priceFormatter(loyaltyAppliedCents)} pointsSpent={pointsSpent} />
      )}
      <TotalsRow
        label="Total"
        value={priceFormatter(totalPrices.cents - loyaltyAppliedCents)}
        variant="total"
      />
    </View>
  );
});

const DeliveryRow = observer(function DeliveryRow() {
  const { DeliveryStore, OrderStore } = useRootStore();
  const { isFree, sponsor } = DeliveryStore.shortestDeliveryTime ?? {};
  if (!isFree) return <TotalsRow label="Delivery" value={OrderStore.formattedDeliveryCost ?? ""} />;
  return (
    <View className="flex-row items-center gap-4">
      <Text className="flex-1 text-sm text-grey-70">Delivery</Text>
      <Text className="shrink rounded-full bg-primary-red px-2 py-0.5 text-sm font-semibold text-fresh-white">
        {sponsor ? `Free with ${sponsor.name}` : "Free"}
      </Text>
    </View>
  );
});
