import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { Text } from "./Text";

const status = tv({
  slots: { dot: "size-2 rounded-full", words: "text-base font-semibold leading-normal-1.4" },
  variants: {
    isOpen: {
      true: { dot: "bg-success-green", words: "text-success-green" },
      false: { dot: "bg-primary-red", words: "text-primary-red" },
    },
  },
});

type RestaurantOpenStatusProps = { isOpen?: boolean | null; testID?: string };

export function RestaurantOpenStatus({ isOpen, testID }: RestaurantOpenStatusProps) {
  const { dot, words } = status({ isOpen: !!isOpen });
  const label = isOpen ? "Open now" : "Closed";
  return (
    <View
      accessibilityLabel={label}
      accessibilityRole="text"
      accessible
      className="flex-row items-center gap-2"
      testID={testID}
    >
      <View className={dot()} />
      <Text className={words()}>{label}</Text>
    </View>
  );
}
