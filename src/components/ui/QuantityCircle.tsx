/*
 * A number or short text in white on a dark disc. The disc's size is fixed, so the text is given
 * only slight growth.
 */
import { View } from "react-native";
import { Text } from "./Text";

/** How many of a tile's product are chosen. */
export function QuantityCircle({ quantity, testID }: { quantity: number | string; testID?: string }) {
  return (
    <View className="size-8 items-center justify-center rounded-full bg-flame-grill-black" testID={testID}>
      <Text className="text-base font-bold text-fresh-white" growth="slight">
        {quantity}
      </Text>
    </View>
  );
}
