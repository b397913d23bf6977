import { useState } from "react";
import { Text } from "@/components/ui";
import { useRootStore } from "@/stores/RootStoreContext";

/** Tells who enters a second gift card what becomes of the first. */
export function FormerGiftCardNote() {
  const { giftCard } = useRootStore().CartStore.payment;
  // The new card is there a moment before the form has gone.
  const [former] = useState(giftCard?.canPay ? giftCard.cardNumber : undefined);
  if (!former) return null;
  return (
    <Text className="text-sm text-grey-70">
      An order takes one gift card. This one will take the place of {former}.
    </Text>
  );
}
