/*
 * Looks up an entered gift card and, once it is found, makes it one of the ways that the order is
 * paid. The schema form passes its values to addGiftCard, which asks the cart's payment for the
 * card and then either leaves a message on the form or sets the split payment type and goes back.
 * A thrown lookup ends as a message too, so the member can submit again.
 */
import { useNavigation } from "@react-navigation/native";
import { useSchemaForm } from "@/components/form";
import { useSchema } from "@/components/form/useSchema";
import { PAYMENT_TYPES } from "@/constants";
import { INVALID_GIFT_CARD } from "@/stores/payment/Payment";
import { useRootStore } from "@/stores/RootStoreContext";

const NOT_VERIFIED = "Sorry, a problem occurred whilst verifying the gift card details. Please try again.";

const NOT_USABLE = "This gift card is empty or has expired, so we kept the one that you added before.";

const EMPTY_GIFT_CARD = { cardNumber: "", verificationCode: "" };

/** The form of a gift card, which pays what it can of the order once it is found. */
export function useGiftCardForm() {
  const { CartStore } = useRootStore();
  const navigation = useNavigation();
  const form = useSchemaForm({
    schema: useSchema("addGiftCard"),
    initialValues: EMPTY_GIFT_CARD,
    onSubmit: addGiftCard,
  });

  async function addGiftCard({ cardNumber, verificationCode }: typeof EMPTY_GIFT_CARD): Promise<void> {
    const { payment } = CartStore;
    // Read before the await, because the lookup may put another card in its place.
    const former = payment.giftCard;
    try {
      const isFound = await payment.setGiftCard(cardNumber, verificationCode);
      // Only a plain false brings this message. Another falsy answer ends below without one.
      if (isFound === false) form.setFormError(INVALID_GIFT_CARD);
      // Compared by identity: the same object after a successful lookup means that the new card
      // didn't replace it.
      if (isFound && former && payment.giftCard === former) {
        form.setFormError(NOT_USABLE);
        return;
      }
      // Whoever has left meanwhile may already be paying in another way.
      if (!isFound || !navigation.isFocused()) return;
      CartStore.setSplitPaymentType(PAYMENT_TYPES.GIFT_CARD);
      navigation.goBack();
    } catch {
      form.setFormError(NOT_VERIFIED);
    }
  }

  return form;
}
