/*
 * Turns payment entries into rows to choose from, followed by rows that lead to adding a card or
 * gift card. It keeps no selection: a press hands the whole entry to the parent, which passes the
 * new state back in.
 */
import { View } from "react-native";
import { PAYMENT_MARKS, type PaymentIconType, PaymentMethodRow } from "./PaymentMethodRow";

export type PaymentMethodEntry = {
  id: string;
  /** One of `PAYMENT_METHODS`, or a card's id. */
  value: string;
  brand?: string;
  label: string;
  subLabel?: string;
  isDisabled?: boolean;
  isSelected?: boolean;
};

type PaymentMethodListProps = {
  paymentMethods?: readonly PaymentMethodEntry[];
  selectedMethodId?: string | null;
  onSelectMethod: (entry: PaymentMethodEntry) => void;
  onAddNewCard: () => void;
  onAddGiftCard: () => void;
  showAddGiftCard?: boolean;
  testID?: string;
};

/** The ways to pay, of which a gift card and one other may be chosen together, and the rows that add more. */
export function PaymentMethodList({
  paymentMethods = [],
  selectedMethodId,
  onSelectMethod,
  onAddNewCard,
  onAddGiftCard,
  showAddGiftCard = true,
  testID,
}: PaymentMethodListProps) {
  // An entry counts as selected through either route. One id can't mark two rows, so a gift card
  // can carry isSelected while selectedMethodId names a card.
  return (
    <View className="rounded-lg bg-fresh-white py-1" testID={testID}>
      {paymentMethods.map((entry) => (
        <PaymentMethodRow
          disabled={entry.isDisabled}
          icon={getIconTypeFromBrand(entry.brand)}
          key={entry.id}
          onPress={() => onSelectMethod(entry)}
          selected={entry.id === selectedMethodId || entry.isSelected}
          subtitle={entry.subLabel}
          testID={`payment-method-${entry.id}`}
          title={entry.label}
        />
      ))}
      <PaymentMethodRow
        icon="card"
        onPress={onAddNewCard}
        rightElement="chevron"
        testID="add-card-row"
        title="Credit/debit card"
      />
      {showAddGiftCard && (
        <PaymentMethodRow
          icon="gift-card"
          onPress={onAddGiftCard}
          rightElement="chevron"
          testID="add-gift-card-row"
          title="Add a gift card"
        />
      )}
    </View>
  );
}

/**
 * Upper and lower case don't matter: "VISA" finds "visa". A missing or unlisted brand gets the
 * plain card icon, so a new brand doesn't break the row.
 */
function getIconTypeFromBrand(brand = ""): PaymentIconType {
  const icons = Object.keys(PAYMENT_MARKS) as PaymentIconType[];
  return icons.find((icon) => icon === brand.toLowerCase()) ?? "card";
}
