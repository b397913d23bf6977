/*
 * A number in a bordered box, which has a minimum size and so widens for longer numbers.
 */
import { View } from "react-native";
import { Text } from "./Text";

export function QuantityBadge({ quantity }: { quantity: number }) {
  return (
    <View className="min-h-8 min-w-8 items-center justify-center self-start rounded border border-grey-40 px-0.5">
      <Text className="text-sm font-semibold">{quantity}</Text>
    </View>
  );
}
