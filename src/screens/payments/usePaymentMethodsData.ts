import { NEW_CARD_ID, PAYMENT_METHODS, PAYMENT_TYPES, type PaymentType } from "@/constants";
import type { GiftCard } from "@/stores/payment/Payment";
import type { PaymentMethodEntry } from "./components";

const SAVED_ON_CHECKOUT = "Card saved on checkout";

type Card = { id: string; brand: string; lastFour: string; name: string };

type PaymentChoices = {
  availableCreditCardTypes: readonly string[];
  giftCard: GiftCard | undefined;
  canPayWithApplePay: boolean;
  canPayWithGooglePay: boolean;
  canPayWithPaypal: boolean;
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
  const { giftCard, paymentTypes, splitPaymentAmountString } = choices;

  function toEntry(type: keyof typeof PAYMENT_METHODS & PaymentType, brand: string, label: string) {
    const id = PAYMENT_METHODS[type];
    return { id, value: id, brand, label, isSelected: paymentTypes.includes(type) };
  }
  function withSplit(entry: PaymentMethodEntry): PaymentMethodEntry {
    return { ...entry, subLabel: entry.isSelected ? splitPaymentAmountString : undefined };
  }

  const { APPLE_PAY, GIFT_CARD, GOOGLE_PAY, PAYPAL } = PAYMENT_TYPES;
  return [
    choices.canPayWithPaypal && toEntry(PAYPAL, "paypal", "Paypal"),
    choices.canPayWithGooglePay && withSplit(toEntry(GOOGLE_PAY, "google-pay", "Google Pay")),
    choices.canPayWithApplePay && withSplit(toEntry(APPLE_PAY, "apple-pay", "Apple Pay")),
    ...choices.paymentMethods.map((card) => toCardEntry(card, choices)),
    giftCard && {
      ...toEntry(GIFT_CARD, "gift-card", `Gift Card ${giftCard.cardNumber}`),
      subLabel: `Balance: ${giftCard.formattedBalance}`,
    },
  ].filter((entry) => !!entry);
}

function toCardEntry({ id, brand, lastFour, name }: Card, choices: PaymentChoices): PaymentMethodEntry {
  const isNew = id === NEW_CARD_ID;
  const isDisabled = !choices.availableCreditCardTypes.includes(brand);
  const isSelected = isNew ? choices.isUsingNewCreditCard : choices.selectedPaymentMethod?.id === id;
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
