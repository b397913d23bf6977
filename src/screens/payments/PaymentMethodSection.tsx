/*
 * Lists the ways to pay and turns a press on one into a change of the cart. The entries are built
 * from two stores: PaymentStore gives the saved cards and accepted brands, CartStore the gift
 * card, the wallets on offer and what is chosen. A press goes back to CartStore, whose change
 * renders the list anew. Failed loads and an unusable gift card are told around the list.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Alert } from "@/components/legacy";
import { LoadFailure, Text } from "@/components/ui";
import {
  ALERT_TYPES,
  PAYMENT_METHODS,
  PAYMENT_TYPES,
  type PaymentType,
  WALLET_TYPES,
  WALLETS,
} from "@/constants";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";
import { CheckoutSection } from "./CheckoutSection";
import { type PaymentMethodEntry, PaymentMethodList } from "./components";
import { usePaymentMethodsData } from "./usePaymentMethodsData";

/** Any other value is a card's id. */
const TYPES_BY_VALUE: ReadonlyMap<string, PaymentType> = new Map([
  [PAYMENT_METHODS.GIFT_CARD, PAYMENT_TYPES.GIFT_CARD],
  ...WALLET_TYPES.map((wallet) => [WALLETS[wallet].method, wallet] as const),
]);

const CHOOSE_ANOTHER = "Please choose a different payment method.";

type PaymentMethodSectionProps = { onAddNewCard: () => void; onAddGiftCard: () => void };

/** With what the member pays the part that points don't. */
export const PaymentMethodSection = observer(function PaymentMethodSection(props: PaymentMethodSectionProps) {
  const { CartStore, OrderingContextStore, PaymentStore } = useRootStore();
  const { restaurantId } = OrderingContextStore;
  const { payment } = CartStore;
  // Set only while the gift card is ticked. The list below gets `payment.giftCard` itself, so an
  // unticked card can stay listed, but its warnings and the split amount go away.
  const chosenGiftCard = CartStore.hasPaymentType(PAYMENT_TYPES.GIFT_CARD) ? payment.giftCard : undefined;
  const showAddGiftCard = useFeature("pay-with-gift-card");

  // A newly entered card is put after the stored ones. The text on the remaining charge needs a
  // chosen gift card and a rest above zero: if the gift card covers the whole bill, the rest is 0
  // and no text is passed.
  const entries = usePaymentMethodsData({
    availableCreditCardTypes: PaymentStore.availableCreditCardTypes,
    giftCard: payment.giftCard,
    offeredWallets: WALLET_TYPES.filter(CartStore.isOffered),
    isUsingNewCreditCard: payment.useNewCreditCard,
    paymentMethods: [
      ...PaymentStore.storedPaymentMethods,
      ...(payment.creditCard ? [payment.creditCard] : []),
    ],
    paymentTypes: CartStore.paymentTypes,
    selectedPaymentMethod: payment.paymentMethod,
    storePaymentMethod: payment.storePaymentMethod,
    splitPaymentAmountString:
      chosenGiftCard && CartStore.splitAmountNonGiftCard > 0
        ? `Will be charged ${CartStore.splitAmountNonGiftCardFormatted}`
        : undefined,
  });

  function handleSelectPaymentMethod({ id, value }: PaymentMethodEntry): void {
    // A card's value isn't in the map, so `type` is undefined and the card is chosen by its `id`.
    // A gift card or wallet is found there and works as a toggle: the first press adds its type,
    // the next removes it.
    const type = TYPES_BY_VALUE.get(value);
    if (!type) CartStore.updatePaymentState(id);
    else if (CartStore.hasPaymentType(type)) CartStore.removeSplitPaymentType(type);
    else CartStore.setSplitPaymentType(type);
  }

  // The loading text replaces the list only while the store holds another restaurant's methods:
  // held for A with B open and loading, it shows. A reload for B itself leaves the list in place.
  // After a failure the list stands below the notice, so the other ways to pay stay within reach.
  // The strict comparison with 0 keeps an absent gift card from being called empty.
  return (
    <CheckoutSection title="Payment Method">
      {PaymentStore.error && !!restaurantId && (
        <LoadFailure
          className=""
          onRetry={() => PaymentStore.loadPaymentMethods({ restaurantId })}
          what="your payment methods"
        />
      )}
      {PaymentStore.heldFor !== restaurantId && PaymentStore.loading ? (
        <View aria-busy className="rounded-lg bg-fresh-white px-4 py-12">
          <Text className="text-center text-sm text-grey-70">Loading payment methods...</Text>
        </View>
      ) : (
        <PaymentMethodList
          {...props}
          onSelectMethod={handleSelectPaymentMethod}
          paymentMethods={entries}
          selectedMethodId={payment.paymentMethodId}
          showAddGiftCard={showAddGiftCard}
          testID="payment-method-list"
        />
      )}
      {chosenGiftCard?.hasExpired && (
        <Alert
          text={`This gift card expired on ${chosenGiftCard.formattedExpiryDate}. ${CHOOSE_ANOTHER}`}
          type={ALERT_TYPES.ERROR}
        />
      )}
      {chosenGiftCard?.balance === 0 && (
        <Alert text={`This gift card has no funds left. ${CHOOSE_ANOTHER}`} type={ALERT_TYPES.ERROR} />
      )}
    </CheckoutSection>
  );
});
