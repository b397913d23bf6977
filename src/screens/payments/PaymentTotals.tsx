import { observer } from "mobx-react-lite";
import { priceFormatter } from "@/formatters";
import { useRootStore } from "@/stores/RootStoreContext";
import { CheckoutTotals } from "./components";

export const PaymentTotals = observer(function PaymentTotals() {
  const { CartStore, DeliveryStore, OrderingContextStore, OrderStore } = useRootStore();
  const { discountPrices, pointsShareCents } = CartStore;
  const delivery = DeliveryStore.shortestDeliveryTime;
  return (
    <CheckoutTotals
      deliveryCost={OrderingContextStore.isDelivery ? OrderStore.formattedDeliveryCost : undefined}
      deliverySponsor={delivery?.sponsor?.name}
      discount={discountPrices.cents > 0 ? discountPrices.formattedPrice : undefined}
      isDiscountApplied={delivery?.isFree}
      subtotal={CartStore.subtotalPrices.formattedPrice}
      surcharges={CartStore.surcharges.map(({ name, formattedAmount }) => ({ name, formattedAmount }))}
      testID="checkout-totals"
      total={priceFormatter(CartStore.remainingCents)}
      zestaPoints={pointsShareCents > 0 ? priceFormatter(pointsShareCents) : undefined}
      zestaPointsSpent={CartStore.pointsSpent}
    />
  );
});
