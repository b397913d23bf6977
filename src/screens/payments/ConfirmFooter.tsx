import { useIsFocused } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { Button, ModalSheetStickyFooter } from "@/components/ui";
import { ORDER_STATUS } from "@/constants";
import { useTimeout } from "@/hooks/useTimeout";
import { useRootStore } from "@/stores/RootStoreContext";

/**
 * "Checkout" and "SAVE" stand where "Confirm" does: the second tap of a double tap on them must not pay.
 * Android counts two taps as one for this long, and nobody reads a new screen sooner.
 */
const DOUBLE_TAP_MS = 300;

export const ConfirmFooter = observer(function ConfirmFooter({ onConfirm }: { onConfirm: () => void }) {
  const { CartStore, OrderStore } = useRootStore();
  const { hasSettled, unsettle } = useSettling();
  const { isSubmitting } = OrderStore;

  function handlePress(): void {
    // Opening a wallet changes no status, and a double tap would open it twice.
    unsettle();
    onConfirm();
  }

  return (
    <ModalSheetStickyFooter className="gap-2" revealThreshold="always">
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
        loading={isSubmitting}
        loadingText="Submitting..."
        onPress={handlePress}
        testID="confirm-button"
      >
        {CartStore.paymentTypes.length > 0 ? "Confirm" : "Select a payment method"}
      </Button>
    </ModalSheetStickyFooter>
  );
});

/** The screen has been in front for a moment, and since the last `unsettle`. */
function useSettling() {
  const isFocused = useIsFocused();
  const [hasSettled, setHasSettled] = useState(false);
  if (hasSettled && !isFocused) setHasSettled(false);
  useTimeout(() => setHasSettled(true), isFocused && !hasSettled ? DOUBLE_TAP_MS : undefined);
  return { hasSettled, unsettle: () => setHasSettled(false) };
}
