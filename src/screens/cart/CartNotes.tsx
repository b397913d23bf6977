import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Checkbox, TextArea } from "@/components/ui";
import { BAG_EXTRAS, isTakenAway } from "@/stores/cart/orderDetails";
import { useRootStore } from "@/stores/RootStoreContext";
import { useHiddenMenuAvailability } from "./useHiddenMenuAvailability";

const MAX_NOTES_LENGTH = 200;

/** What the guest tells the kitchen, and what is to go into the bag. */
export const CartNotes = observer(function CartNotes() {
  const { CartStore, OrderingContextStore } = useRootStore();
  const availability = useHiddenMenuAvailability();
  const switches = BAG_EXTRAS.filter(
    ({ extra }) => isTakenAway(OrderingContextStore.orderType) && availability[`${extra}Available`],
  );

  return (
    <View className="gap-4 rounded-2xl bg-fresh-white p-4">
      <NotesField />
      {switches.map(({ extra, label }) => (
        <Checkbox
          checked={CartStore.tickedExtras[extra]}
          key={extra}
          label={label}
          onPress={() => CartStore.toggleExtra(extra)}
        />
      ))}
    </View>
  );
});

/** By itself, so that a keystroke draws nothing else. */
const NotesField = observer(function NotesField() {
  const { CartStore } = useRootStore();
  // The field cuts off what is pasted beyond that, and it may be the allergy.
  const isFull = CartStore.notes.length >= MAX_NOTES_LENGTH;
  return (
    <TextArea
      blurOnSubmit
      error={isFull ? `Only the first ${MAX_NOTES_LENGTH} characters fit. Please check the end.` : null}
      label="Add notes to order"
      maxLength={MAX_NOTES_LENGTH}
      onChangeText={CartStore.updateNotes}
      placeholder="Any special instructions, allergies, etc."
      returnKeyType="done"
      value={CartStore.notes}
    />
  );
});
