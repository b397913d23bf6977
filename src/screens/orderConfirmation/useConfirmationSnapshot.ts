/*
 * Freezes the placed order into counts, flags and formatted prices, once per mount. The payment
 * shares are summed and split into points and money, and the earned points follow from the money
 * part. Later store changes don't reach the result, because it is held in state.
 */
import { useState } from "react";
import type { OrderLine } from "@/components/ui/OrderLineItem";
import { PAYMENT_TYPES, POINTS_PER_DOLLAR } from "@/constants";
import { priceFormatter } from "@/formatters";
import { calculateEarnedPoints } from "@/stores/cart/calculateEarnedPoints";
import type { OrderedLine } from "@/stores/checkout/OrderedLine";
import { useRootStore } from "@/stores/RootStoreContext";

export type ConfirmedLine = OrderLine & { id: string; tags?: readonly string[] };

/** The order as it stands at the screen's first draw. Right after that the cart is emptied. */
export function useConfirmationSnapshot() {
  const { FeatureFlagStore, OrderConfirmationState } = useRootStore();
  const [confirmationSnapshot] = useState(() => {
    // Not the cart's lines: prices may have changed, or a sign-out have emptied it, while the order was on its way.
    const { deliveryFee, discount, lines, orderTotalSplitArray: shares, surcharges } = OrderConfirmationState;
    const { hasWholeDollarPoints } = FeatureFlagStore;
    // Shares are in cents. With 2000 by card and 500 by loyalty, totalCents is 2500, pointsCents
    // 500 and moneyCents 2000, so the total shows 2000 cents.
    const totalCents = shares.reduce((sum, { orderTotal }) => sum + (orderTotal ?? 0), 0);
    const points = shares.find(({ paymentType }) => paymentType === PAYMENT_TYPES.LOYALTY);
    // Without whole-dollar points a loyalty share stays within the money total, and no points row
    // appears.
    const pointsCents = hasWholeDollarPoints ? (points?.orderTotal ?? 0) : 0;
    const moneyCents = totalCents - pointsCents;
    const earnedPoints = calculateEarnedPoints({ moneyCents, deliveryFee, hasWholeDollarPoints });
    // Amounts of zero become undefined, which is how OrderTotalsSection knows to omit a row.
    return {
      isGroupInvitee: OrderConfirmationState.isForGroupHost,
      items: lines.map(toConfirmedLine),
      itemCount: lines.reduce((count, { quantity }) => count + quantity, 0),
      subtotal: priceFormatter(lines.reduce((sum, { cents }) => sum + cents, 0)),
      delivery: deliveryFee > 0 ? priceFormatter(deliveryFee) : undefined,
      discount: discount > 0 ? priceFormatter(discount) : undefined,
      surcharges: surcharges.map(({ amount, name }) => ({ name, price: priceFormatter(amount) })),
      total: priceFormatter(moneyCents),
      zestaPoints: pointsCents > 0 ? priceFormatter(pointsCents) : undefined,
      pointsSpent: (pointsCents / 100) * POINTS_PER_DOLLAR,
      earnedDollars:
        hasWholeDollarPoints && earnedPoints > 0 ? (earnedPoints / POINTS_PER_DOLLAR).toFixed(2) : undefined,
    };
  });
  return confirmationSnapshot;
}

/**
 * Here cents is the price of the whole line: neither this price nor the subtotal multiplies it by
 * quantity.
 */
function toConfirmedLine(line: OrderedLine): ConfirmedLine {
  const { cents, gift, id, kilojoules, name, options, quantity } = line;
  return {
    id,
    name,
    quantity,
    price: gift ? "FREE" : priceFormatter(cents),
    calories: kilojoules,
    modifiers: options,
    tags: gift === "treat" ? ["Free gift"] : [],
  };
}
