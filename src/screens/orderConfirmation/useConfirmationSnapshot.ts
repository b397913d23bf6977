import { useState } from "react";
import type { OrderLine } from "@/components/ui/OrderLineItem";
import { PAYMENT_TYPES, POINTS_PER_DOLLAR } from "@/constants";
import { priceFormatter } from "@/formatters";
import { calculateSubtotalPrices } from "@/stores/cart/calculateSubtotalPrices";
import type { OrderItem } from "@/stores/lines/OrderItem";
import { getOrderItems } from "@/stores/lines/SubCart";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { type FreeGiftOrderItem, useFreeGiftOrderItem } from "../cart/useFreeGiftOrderItem";
import { withFreeGiftOrderItem } from "../cart/withFreeGiftOrderItem";

export type ConfirmedLine = OrderLine & { id: string; tags?: readonly string[] };

/** The order as it stands at the screen's first draw. Right after that the cart is emptied. */
export function useConfirmationSnapshot() {
  const stores = useRootStore();
  const gift = useFreeGiftOrderItem();
  const [confirmationSnapshot] = useState(() => {
    const { CartStore, GroupOrderStore, OrderConfirmationState } = stores;
    // A sign-out may have emptied the cart while the order was on its way.
    const orderItems = getOrderItems(OrderConfirmationState.subCarts);
    const items = withFreeGiftOrderItem(orderItems.map(toConfirmedLine), gift && toGiftLine(gift));
    const { totalCents, pointsCents } = getPaidAmounts(stores);
    const hasEarned = CartStore.redeemsInPart && CartStore.pointsToEarn > 0;
    return {
      // The group may end while its guest is still reading.
      isGroupInvitee: GroupOrderStore.isGroupInvitee,
      items,
      itemCount: items.reduce((count, { quantity }) => count + quantity, 0),
      subtotal: calculateSubtotalPrices({ orderItems }).formattedPrice,
      total: priceFormatter(totalCents - pointsCents),
      zestaPoints: pointsCents > 0 ? priceFormatter(pointsCents) : undefined,
      pointsSpent: (pointsCents / 100) * POINTS_PER_DOLLAR,
      earnedDollars: hasEarned ? (CartStore.pointsToEarn / POINTS_PER_DOLLAR).toFixed(2) : undefined,
    };
  });
  return confirmationSnapshot;
}

function toConfirmedLine({
  id,
  product,
  quantity,
  totals,
  formattedKilojoules,
  options,
}: OrderItem): ConfirmedLine {
  return {
    id,
    name: product?.name ?? "Unknown Item",
    quantity,
    price: totals.formattedPrice,
    calories: formattedKilojoules,
    modifiers: options.map(({ name }) => name).filter(Boolean),
  };
}

function toGiftLine({
  id,
  name,
  quantity,
  totals,
  formattedKilojoules,
  tags,
}: FreeGiftOrderItem): ConfirmedLine {
  return { id, name, quantity, price: totals.formattedPrice, calories: formattedKilojoules, tags };
}

/** As the server booked them, where it says so: the menu's prices may have changed while the bank was asking. */
function getPaidAmounts({ CartStore, OrderConfirmationState }: RootStore) {
  const shares = OrderConfirmationState.orderTotalSplitArray;
  if (shares.length === 0) {
    return { totalCents: CartStore.totalPrices.cents, pointsCents: CartStore.pointsShareCents };
  }
  const points = shares.find(({ paymentType }) => paymentType === PAYMENT_TYPES.LOYALTY);
  return {
    totalCents: shares.reduce((sum, { orderTotal }) => sum + (orderTotal ?? 0), 0),
    pointsCents: CartStore.redeemsInPart ? (points?.orderTotal ?? 0) : 0,
  };
}
