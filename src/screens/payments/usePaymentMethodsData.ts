/*
 * Turns the current payment choices into rows of one shape: offered wallets first, then cards,
 * then the gift card if there is one. It calls no hook and keeps no state, so the rows are as
 * fresh as the choices passed in. Selection is worked out row by row, and a gift card can be
 * selected together with the method that pays the rest.
 */
import {
  NEW_CARD_ID,
  PAYMENT_METHODS,
  PAYMENT_TYPES,
  type PaymentType,
  WALLETS,
  type Wallet,
} from "@/constants";
import type { GiftCard } from "@/stores/payment/Payment";
import type { PaymentMethodEntry } from "./components";

const SAVED_ON_CHECKOUT = "Card saved on checkout";

type Card = { id: string; brand: string; lastFour: string; name: string };

type PaymentChoices = {
  availableCreditCardTypes: readonly string[];
  giftCard: GiftCard | undefined;
  offeredWallets: readonly Wallet[];
  isUsingNewCreditCard: boolean;
  /** The stored cards, and the entered one. */
  paymentMethods: readonly Card[];
  paymentTypes: readonly PaymentType[];
  selectedPaymentMethod: Card | undefined;
  /** The entered card is to be kept. */
  storePaymentMethod: boolean;
  /** Says what a gift card leaves to the other method. */
  splitPaymentAmountString: string | undefined;
};

/** The rows of the method list: wallets, cards, the gift card. */
export function usePaymentMethodsData(choices: PaymentChoices): PaymentMethodEntry[] {
  const { giftCard, offeredWallets, paymentMethods } = choices;
  return [
    ...offeredWallets.map((wallet) => toWalletEntry(wallet, choices)),
    ...paymentMethods.map((card) => toCardEntry(card, choices)),
    ...(giftCard ? [toGiftCardEntry(giftCard, choices)] : []),
  ];
}

function toWalletEntry(wallet: Wallet, choices: PaymentChoices): PaymentMethodEntry {
  const { icon, isChargeShown, label, method } = WALLETS[wallet];
  const isSelected = choices.paymentTypes.includes(wallet);
  // The amount stands only on a selected wallet whose entry in WALLETS asks for it.
  const subLabel = isSelected && isChargeShown ? choices.splitPaymentAmountString : undefined;
  return { id: method, value: method, brand: icon, label, subLabel, isSelected };
}

function toGiftCardEntry(giftCard: GiftCard, { paymentTypes }: PaymentChoices): PaymentMethodEntry {
  return {
    id: PAYMENT_METHODS.GIFT_CARD,
    value: PAYMENT_METHODS.GIFT_CARD,
    brand: "gift-card",
    label: `Gift Card ${giftCard.cardNumber}`,
    subLabel: `Balance: ${giftCard.formattedBalance}`,
    isSelected: paymentTypes.includes(PAYMENT_TYPES.GIFT_CARD),
  };
}

function toCardEntry({ id, brand, lastFour, name }: Card, choices: PaymentChoices): PaymentMethodEntry {
  const isNew = id === NEW_CARD_ID;
  const isDisabled = !choices.availableCreditCardTypes.includes(brand);
  // The entered card goes by its own flag, a stored one by its id. With no selected method the
  // optional chain gives undefined, which equals no card's id.
  const isSelected = isNew ? choices.isUsingNewCreditCard : choices.selectedPaymentMethod?.id === id;
  // Conditions that don't hold leave a falsy entry, which the filter drops. A selected new card
  // that is to be kept reads as the split amount, then ". ", then "Card saved on checkout"; with
  // neither note the label is an empty string. A disabled card shows its reason instead of these
  // notes.
  const notes = [
    isSelected && choices.splitPaymentAmountString,
    isNew && choices.storePaymentMethod && SAVED_ON_CHECKOUT,
  ];
  // An entered card's name is its holder's.
  const subLabel = isDisabled
    ? `${isNew ? "This card is" : name} not available at this restaurant.`
    : notes.filter(Boolean).join(". ");
  return { id, value: id, brand, label: `Ending ${lastFour}`, subLabel, isDisabled, isSelected };
}
