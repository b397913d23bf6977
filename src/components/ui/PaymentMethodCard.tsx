import { View } from "react-native";
import { Icon } from "./Icon";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type PaymentMethodCardProps = {
  label: string;
  /** The mark of the method's brand among the icons. */
  iconName: string;
  /** Without it the card takes no touches. */
  onPress?: () => void;
  showChevron?: boolean;
  accessibilityLabel?: string;
  testID?: string;
};

export function PaymentMethodCard({
  label,
  iconName,
  onPress,
  showChevron = true,
  accessibilityLabel,
  testID,
}: PaymentMethodCardProps) {
  const card = (
    <View className="flex-row items-center gap-3 rounded-2xl bg-fresh-white p-4" testID={testID}>
      <View className="h-6 w-10">
        <Icon height={24} name={iconName} width={40} />
      </View>
      <Text className="flex-1 text-sm font-semibold">{label}</Text>
      {showChevron && <Icon height={20} name="angleRight" width={20} />}
    </View>
  );
  if (!onPress) return card;
  return (
    <Pressable accessibilityLabel={accessibilityLabel || label} accessibilityRole="button" onPress={onPress}>
      {card}
    </Pressable>
  );
}
