/*
 * Shows a delivery address on a card that is a single button, so a press anywhere on it calls
 * onChangePress, not just one on the word "Change".
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Pressable, Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { colors } from "@/constants";

type DeliveryAddressCardProps = {
  /**
   * A null or empty country is filtered out before the join, which leaves no space at the end of
   * the line: "Sydney NSW 2000" alone stays as it is.
   */
  address: { formattedStreet: string; formattedSuburbStatePostcode: string; country?: string | null };
  /**
   * An empty string counts as no instructions. The !! turns it into false, as React Native can't
   * draw a bare string outside Text.
   */
  deliveryInstructions?: string;
  onChangePress: () => void;
  testID?: string;
};

export const DeliveryAddressCard = observer(function DeliveryAddressCard({
  address: { formattedStreet, formattedSuburbStatePostcode, country },
  deliveryInstructions,
  onChangePress,
  testID,
}: DeliveryAddressCardProps) {
  return (
    <Pressable
      accessibilityRole="button"
      className="flex-row items-start gap-3 rounded-lg bg-fresh-white p-4"
      onPress={onChangePress}
      testID={testID}
    >
      <icons.location fill={colors.black} height={24} width={24} />
      <View className="flex-1 gap-1">
        <Text className="text-base font-semibold leading-normal-1.4">{formattedStreet}</Text>
        <Text className="text-sm">{[formattedSuburbStatePostcode, country].filter(Boolean).join(" ")}</Text>
        {!!deliveryInstructions && <Text className="text-sm text-grey-70">{deliveryInstructions}</Text>}
      </View>
      <Text className="text-xs leading-[22px] underline">Change</Text>
    </Pressable>
  );
});
