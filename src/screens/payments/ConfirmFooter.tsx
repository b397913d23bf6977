import { useIsFocused } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { TotalsRow } from "@/components/checkout/TotalsRow";
import { Button, ModalSheetStickyFooter, Text } from "@/components/ui";
import { colors, ORDER_STATUS, PAYMENT_TYPES } from "@/constants";
import { addThousandsSeparators, formatPointsDisplay, priceFormatter } from "@/formatters";
import { useTimeout } from "@/hooks/useTimeout";
import type { CartStore } from "@/stores/cart/CartStore";
import { useRootStore } from "@/stores/RootStoreContext";

/**
 * "Checkout" and "SAVE" stand where "Confirm" does: a second tap on them must not pay. The page has just slid in by then,
 * and nobody has read what it charges.
 */
const ARRIVAL_MS = 600;
/** Android counts two taps as one for this long. */
const DOUBLE_TAP_MS = 300;

/** Of points, a gift card, and a card or wallet. */
const MOST_METHODS = 2;

/** About what the amount, with a line under it, adds to the footer. */
export const AMOUNT_ROWS_HEIGHT = 64;

export const ConfirmFooter = observer(function ConfirmFooter({ onConfirm }: { onConfirm: () => void }) {
  const { CartStore, FeatureFlagStore, OrderStore } = useRootStore();
  const amount = describeAmount(CartStore, FeatureFlagStore.hasWholeDollarPoints);
  const { hasSettled, unsettle } = useSettling(amount);
  const obstacle = describeObstacle(CartStore);
  const { isSubmitting } = OrderStore;
  const busyText = isSubmitting ? "Submitting..." : describeCheck(CartStore);

  function handlePress(): void {
    // Opening a wallet changes no status, and a double tap would open it twice.
    unsettle();
    onConfirm();
  }

  return (
    <ModalSheetStickyFooter
      backgroundColor={colors.warmWhite3}
      className="gap-2"
      revealThreshold="always"
      testID="confirm-footer"
    >
      {/* The bill, and the reason under the list of methods, may lie below the screen's edge. */}
      <TotalsRow label="You pay" testID="amount-to-pay" value={amount} variant="total" />
      {obstacle && <Text className="text-sm text-primary-red">{obstacle}</Text>}
      {/* No dialog may cover the bank's own page. If that goes away without an answer, this is the way back. */}
      {OrderStore.status === ORDER_STATUS.PAYMENT_ACTION_REQUIRED && (
        <Button fullWidth onPress={OrderStore.handlePaymentChallengeCancellation} variant="secondary">
          Cancel Payment
        </Button>
      )}
      <Button
        disabled={isSubmitting || !CartStore.isReadyToPay}
        fullWidth
        inert={!hasSettled}
        loading={!!busyText}
        loadingText={busyText}
        onPress={handlePress}
        testID="confirm-button"
      >
        {CartStore.paymentTypes.length > 0 ? "Confirm" : "Select a payment method"}
      </Button>
    </ModalSheetStickyFooter>
  );
});

function describeCheck(cart: CartStore): string | undefined {
  if (cart.isPaymentBeingChecked) return "Checking payment method...";
  return cart.isPriceBeingChecked ? "Checking your total..." : undefined;
}

/** Why the chosen payment can't be confirmed. */
function describeObstacle(cart: CartStore): string | undefined {
  if (cart.hasPaymentType(PAYMENT_TYPES.GIFT_CARD) && !cart.payment.giftCard?.canPay) {
    return "Your gift card can't be used. Please untick it.";
  }
  if (cart.paymentTypes.length === 0 || cart.uncoveredCents === 0) return undefined;
  const left = `${priceFormatter(cart.uncoveredCents)} is left to pay.`;
  if (cart.paymentTypes.length < MOST_METHODS) return `${left} Please add another method.`;
  return `${left} A card or wallet goes with your points or with your gift card, not with both.`;
}

/** "$8.75 + 4.20pts", or the one of them that pays all. */
function describeAmount(cart: CartStore, hasWholeDollarPoints: boolean): string {
  const money = priceFormatter(cart.payableAfterPointsCents);
  if (cart.splitAmountLoyalty === 0) return money;
  const points = hasWholeDollarPoints
    ? formatPointsDisplay(cart.pointsSpent)
    : addThousandsSeparators(cart.totalPrices.points);
  return cart.pointsPayAll ? `${points}pts` : `${money} + ${points}pts`;
}

/**
 * The guest has had the time to see the screen, and this amount on it since the last `unsettle`. In a browser the click on
 * "Confirm" itself changes the amount, by taking the focus from the points that were typed.
 */
function useSettling(amount: string) {
  const isFocused = useIsFocused();
  const [hasArrived, setHasArrived] = useState(false);
  const [settledAmount, setSettledAmount] = useState<string>();
  const isAmountSettled = isFocused && settledAmount === amount;
  if (hasArrived && !isFocused) setHasArrived(false);
  if (settledAmount !== undefined && !isAmountSettled) setSettledAmount(undefined);
  useTimeout(() => setHasArrived(true), isFocused && !hasArrived ? ARRIVAL_MS : undefined);
  useTimeout(
    () => setSettledAmount(amount),
    isFocused && !isAmountSettled ? DOUBLE_TAP_MS : undefined,
    amount,
  );
  return { hasSettled: hasArrived && isAmountSettled, unsettle: () => setSettledAmount(undefined) };
}
