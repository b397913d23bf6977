import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { View } from "react-native";
import { Text } from "@/components/ui";
import { formatPointsDisplay, priceFormatter } from "@/formatters";
import { useRootStore } from "@/stores/RootStoreContext";
import { useCartPointsRedemption } from "./useCartPointsRedemption";

export const CartTotals = observer(function CartTotals() {
  const { CartStore, DeliveryStore, OrderingContextStore, OrderStore } = useRootStore();
  const { loyaltyAppliedCents, pointsSpent } = useCartPointsRedemption();
  const { discountPrices, subtotalPrices, surcharges } = CartStore;
  const estimate = DeliveryStore.shortestDeliveryTime;

  return (
    <View className="gap-2 rounded-2xl bg-fresh-white p-4" testID="cart-totals">
      <Row label="Subtotal">{subtotalPrices.formattedPrice}</Row>
      {OrderingContextStore.isDelivery && (
        <Row label="Delivery">
          {estimate?.isDiscountApplied
            ? `Free${estimate.sponsor ? ` with ${estimate.sponsor.name}` : ""}`
            : OrderStore.formattedDeliveryCost}
        </Row>
      )}
      {discountPrices.cents > 0 && <Row label="Discount">-{discountPrices.formattedPrice}</Row>}
      {surcharges.map(({ formattedAmount, name }) => (
        <Row key={name} label={name}>
          {formattedAmount}
        </Row>
      ))}
      {loyaltyAppliedCents > 0 && (
        <Row label={`Zesta-Perks Points ${formatPointsDisplay(pointsSpent)}pts`}>
          -{priceFormatter(loyaltyAppliedCents)}
        </Row>
      )}
      <Row label="Total">{priceFormatter(OrderStore.payableTotal.cents - loyaltyAppliedCents)}</Row>
    </View>
  );
});

function Row({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View className="flex-row items-center gap-3">
      <Text className="flex-1 text-sm">{label}</Text>
      <Text className="text-sm">{children}</Text>
    </View>
  );
}
