/*
 * Lays out one order line: the quantity badge at the side, name and price on the first row, notes
 * and tags beneath. It keeps no state.
 */
import { View } from "react-native";
import { LineNotes, LineTags } from "./LineDetails";
import { QuantityBadge } from "./QuantityBadge";
import { Text } from "./Text";

export type OrderLine = {
  quantity: number;
  name: string;
  /** The chosen options. */
  modifiers?: readonly string[];
  /**
   * Drawn as given; it is not multiplied by the quantity.
   */
  price: string;
  calories?: string | null;
};

type OrderLineItemProps = OrderLine & {
  /**
   * Kept out of `OrderLine`, so the type of an order card's lines does not offer them.
   */
  tags?: readonly string[];
  /** The last line of a list has no rule under it. */
  isLast?: boolean;
  testID?: string;
};

/** One line of an order that is placed. */
export function OrderLineItem({
  quantity,
  name,
  modifiers = [],
  price,
  calories,
  tags = [],
  isLast = false,
  testID,
}: OrderLineItemProps) {
  // A missing `calories` is still passed on as the last entry of `notes`, so `LineNotes` has to
  // accept null and undefined there.
  return (
    <View className={`flex-row gap-3 py-4 ${isLast ? "" : "border-b border-warm-white-3"}`} testID={testID}>
      <QuantityBadge quantity={quantity} />
      <View className="flex-1 gap-0.5">
        <View className="flex-row items-start gap-3">
          <Text className="flex-1 text-sm font-semibold">{name}</Text>
          <Text className="text-sm">{price}</Text>
        </View>
        <LineNotes notes={[...modifiers, calories]} size="text-sm" />
        {tags.length > 0 && <LineTags className="mt-1" tags={tags} />}
      </View>
    </View>
  );
}
