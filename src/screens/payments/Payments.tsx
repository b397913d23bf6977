/*
 * Lets the member settle points and payment method, then turns a press on the footer's button into
 * an order. The sections and this screen share CartStore, so a choice made in one section changes
 * the totals and the route that the press takes. The points picker is the exception: it holds
 * typed text of its own, which is reached through a ref before anything is sent. OrderStore
 * supplies the errors and the submitting state that locks the sections. The same page serves
 * inside the cart's sheet and, with a frame and header added, outside it.
 */
import { useFocusEffect } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useCallback, useContext, useRef } from "react";
import { View } from "react-native";
import { KilojoulesNote } from "@/components/checkout/KilojoulesNote";
import { Alert } from "@/components/legacy";
import {
  HandwritingHeader,
  InPageMessage,
  ModalSheetFloatingHeader,
  type PointsQuantityPickerHandle,
  Text,
} from "@/components/ui";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import { ALERT_TYPES, NAVIGATION, ORDER_STATUS, type Wallet } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { describeOrderPlace } from "@/stores/ordering/describeOrderPlace";
import { useRootStore } from "@/stores/RootStoreContext";
import { ModalCallbacksContext } from "../cart/ModalCallbacksContext";
import { useConfirmation } from "../orderConfirmation/useConfirmation";
import { CheckoutPage } from "./CheckoutPage";
import { AMOUNT_ROWS_HEIGHT, ConfirmFooter } from "./ConfirmFooter";
import { PaymentMethodSection } from "./PaymentMethodSection";
import { PaymentScreenModals } from "./PaymentScreenModals";
import { PaymentTotals } from "./PaymentTotals";
import { PointsSection } from "./PointsSection";
import { useApplePay } from "./useApplePay";
import { useCheckoutVisit } from "./useCheckoutVisit";
import { useGooglePay } from "./useGooglePay";
import { useSubmitOrder } from "./useSubmitOrder";

const NO_CHARGE =
  "Payment information is required to finalise the transaction. Rest assured that you will not incur any charges for transactions that are $0.";

/** The member chooses how to pay, and places the order. */
export const Payments = observer(function Payments({ navigation }: ScreenProps<"Payments">) {
  const stores = useRootStore();
  const { CartStore, OrderStore } = stores;
  const sheet = useContext(ModalCallbacksContext);
  useCheckoutVisit();

  // The last line may sell out while the member is here.
  const hasNothingToPay = !!sheet && CartStore.isEmpty && !OrderStore.needsScreen;
  // Runs on focus, and again if the cart empties while the screen is in front. Outside the sheet
  // hasNothingToPay stays false, so an empty cart doesn't send the member away there. useCallback
  // matters: a new function on each render would run the effect each time.
  useFocusEffect(
    useCallback(() => {
      if (hasNothingToPay) navigation.popToTop();
    }, [hasNothingToPay, navigation]),
  );

  // Replacing, not pushing, keeps Back from returning to the checkout of a placed order. It also
  // removes this screen, which useCheckoutVisit prevents while isSubmitting is true, so submitting
  // must have ended by then.
  useConfirmation(() => navigation.replace(NAVIGATION.ORDER_CONFIRMATION));
  const submitOrder = useSubmitOrder({ onGroupGrown: navigation.goBack });
  // The Record type demands an entry for each wallet. The two hooks run on every render, whichever
  // wallet is chosen, because hooks can't be called from inside the press handler.
  const payWith: Record<Wallet, () => void> = {
    APPLE_PAY: useApplePay(),
    GOOGLE_PAY: useGooglePay({ submitOrder }),
    // Its page comes with the answer to the order.
    PAYPAL: submitOrder,
  };
  const pointsPicker = useRef<PointsQuantityPickerHandle>(null);
  const { payingWallet, pointsPayAll } = CartStore;
  const place = describeOrderPlace(stores);

  // The ref is null while no points editor is mounted, and the press then goes straight on to
  // payment. If commitTyping returns true, this press ends here: the totals can update, and the
  // member has to press again to pay.
  function handleConfirmPress(): void {
    // The member has yet to see what a typed amount leaves to pay.
    if (pointsPicker.current?.commitTyping()) return;
    // A card, a gift card or points leave payingWallet unset and go straight to submitOrder.
    if (payingWallet) payWith[payingWallet]();
    else submitOrder();
  }

  // Only the inner View stops taking touches during submission. The footer and the modals lie
  // outside it, so that cancelling a payment challenge isn't blocked along with the sections.
  const page = (
    <View className="flex-1">
      <CheckoutPage footerExtraHeight={AMOUNT_ROWS_HEIGHT}>
        <HandwritingHeader>Checkout</HandwritingHeader>
        {place && <Text className="-mt-2 px-6 pb-4 text-center text-sm font-semibold">{place}</Text>}
        {/* The bank's page may have gone away, and the order is paid as it was sent. Another screen would hide its outcome. */}
        <View
          className="container gap-6"
          collapsable={false}
          pointerEvents={OrderStore.isSubmitting ? "none" : "auto"}
        >
          {OrderStore.allErrors.map(({ heading, message, type }) => (
            <InPageMessage
              body={message}
              heading={heading}
              key={`${type} ${message}`}
              linkText="Back to your order"
              onLinkPress={navigation.goBack}
              variant="error"
            />
          ))}
          <PointsSection pickerRef={pointsPicker} />
          {!pointsPayAll && (
            <PaymentMethodSection
              onAddGiftCard={() => navigation.navigate(NAVIGATION.ADD_GIFT_CARD)}
              onAddNewCard={() => navigation.navigate(NAVIGATION.ADD_PAYMENT_METHOD)}
            />
          )}
          <PaymentTotals />
          <KilojoulesNote />
          {CartStore.totalPrices.cents === 0 && <Alert text={NO_CHARGE} type={ALERT_TYPES.INFO} />}
        </View>
      </CheckoutPage>
      <ConfirmFooter onConfirm={handleConfirmPress} />
      <PaymentScreenModals
        canCancelPayment={OrderStore.stage === ORDER_STATUS.PAYMENT_CHALLENGED}
        navigation={navigation}
        onCancelPayment={OrderStore.handlePaymentChallengeCancellation}
      />
    </View>
  );
  if (sheet) return page;
  // A push message opens it outside the cart's sheet.
  return (
    <SheetSurface>
      <ModalSheetFloatingHeader onClose={navigation.goBack} />
      {page}
    </SheetSurface>
  );
});
