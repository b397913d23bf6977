/*
 * Runs the new card form: checks the fields, encrypts them, puts the result in the cart and goes
 * back. A failed encryption leaves the member on the form with a message and their entries. The
 * cart receives the encrypted fields plus what is needed to show the card, such as its brand and
 * last four digits.
 */
import { useNavigation } from "@react-navigation/native";
import { useSchemaForm } from "@/components/form";
import { NEW_CARD_ID } from "@/constants";
import { onlyDigits } from "@/formatters";
import { detectCardBrand } from "@/schemas/detectCardBrand";
import { makeCreditCard } from "@/schemas/makeCreditCard";
import { encryptCreditCard } from "@/services/payments";
import { useRootStore } from "@/stores/RootStoreContext";

const NOT_ENCRYPTED = "There was an error with the payment details. Please try a different card";

const EMPTY_CARD = {
  creditCardNumber: "",
  creditCardExpiryDate: "",
  creditCardSecurityCode: "",
  cardHolderName: "",
  storePaymentDetails: false,
};

/** The form of a new card, which pays the order once it is saved. Number and code leave it only encrypted. */
export function useCardForm() {
  const { CartStore, PaymentStore } = useRootStore();
  const navigation = useNavigation();
  // saveCard can be named before its declaration because functions are hoisted. It uses form only
  // after a submit, when form has been assigned.
  const form = useSchemaForm({
    schema: makeCreditCard(PaymentStore.availableCreditCardTypes),
    initialValues: EMPTY_CARD,
    onSubmit: saveCard,
  });

  async function saveCard(values: typeof EMPTY_CARD): Promise<void> {
    const number = onlyDigits(values.creditCardNumber);
    // "03/30" gives "03" and "30". The defaults keep both as strings if a part is missing.
    const [expiryMonth = "", expiryYear = ""] = values.creditCardExpiryDate.split("/");
    const encrypted = await encryptCreditCard({
      creditCardNumber: number,
      creditCardExpiryMonth: expiryMonth,
      creditCardExpiryYear: expiryYear,
      creditCardSecurityCode: values.creditCardSecurityCode,
    });
    // Whoever has left meanwhile may already be paying in another way.
    if (!navigation.isFocused()) return;
    if (!encrypted) {
      form.setFormError(NOT_ENCRYPTED);
      return;
    }
    // The number itself is not copied: for 371111111111114 only "1114" is kept. The fields after
    // the spread win over encrypted ones of the same name.
    const card = {
      ...encrypted,
      id: NEW_CARD_ID,
      brand: detectCardBrand(number)?.code ?? "card",
      expiryMonth,
      expiryYear,
      lastFour: number.slice(-4),
      name: values.cardHolderName,
    };
    CartStore.payWithNewCard(card, { shouldStore: values.storePaymentDetails });
    navigation.goBack();
  }

  return form;
}
