/*
 * Lists the confirmed lines under a heading that counts items, not lines.
 */
import { View } from "react-native";
import { OrderLineItem, Text } from "@/components/ui";
import type { ConfirmedLine } from "./useConfirmationSnapshot";

type OrderItemsSectionProps = { items: readonly ConfirmedLine[]; itemCount: number; testID?: string };

export function OrderItemsSection({ items, itemCount, testID }: OrderItemsSectionProps) {
  // One line with quantity 2 gives "2 Items" above a single row. The id is split off as the key,
  // and the line's other fields become the row's props.
  return (
    <View className="gap-3" testID={testID}>
      <Text accessibilityRole="header" className="text-lg font-bold">
        {`${itemCount} ${itemCount === 1 ? "Item" : "Items"}`}
      </Text>
      <View className="rounded-lg bg-fresh-white px-4">
        {items.map(({ id, ...line }, index) => (
          <OrderLineItem
            {...line}
            isLast={index === items.length - 1}
            key={id}
            testID={`order-item-${index}`}
          />
        ))}
      </View>
    </View>
  );
}
