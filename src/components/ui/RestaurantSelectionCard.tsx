import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

const status = tv({
  base: "text-xs font-semibold leading-normal-1.4",
  variants: { isOpen: { true: "text-success-green", false: "text-primary-red" } },
});

type RestaurantSelectionCardProps = {
  name: string;
  statusMessage?: string | null;
  isOpen?: boolean;
  /** Without it there is no "Change" link. */
  onChangePress?: () => void;
  testID?: string;
};

/** The restaurant that is chosen in a form. */
export function RestaurantSelectionCard({
  name,
  statusMessage,
  isOpen = true,
  onChangePress,
  testID,
}: RestaurantSelectionCardProps) {
  return (
    <View className="flex-row items-start gap-3 rounded-lg bg-fresh-white p-4" testID={testID}>
      <icons.galbo />
      <View className="flex-1 gap-1">
        <Text className="text-base font-semibold leading-normal-1.4">{name}</Text>
        {!!statusMessage && <Text className={status({ isOpen })}>{statusMessage}</Text>}
      </View>
      {onChangePress && (
        <Pressable
          accessibilityLabel="Change restaurant"
          accessibilityRole="link"
          className="-m-3 p-3"
          onPress={onChangePress}
          testID={testID && `${testID}-change`}
        >
          <Text className="text-xs leading-[22px] underline">Change</Text>
        </Pressable>
      )}
    </View>
  );
}
