/*
 * Shows the picker with a number control in place of the sheet that moves it.
 * `AnimatedOrderTypePicker` copies that number into a shared value, which the picker's animated
 * styles read.
 */
import { useEffect } from "react";
import { View } from "react-native";
import { useSharedValue } from "react-native-reanimated";
import { SafeAreaView } from "react-native-safe-area-context";
import type { Meta, Story } from "@/catalogue/story";
import { OrderTypePicker, type OrderTypePickerProps } from "./OrderTypePicker";

/**
 * `animationValue` belongs to the catalogue and is taken out before the other props go to the
 * picker.
 */
type Props = OrderTypePickerProps & { animationValue?: number };

export default {
  title: "UI/OrderTypePicker",
  component: AnimatedOrderTypePicker,
  argTypes: {
    orderType: { control: "select", options: ["PICK_UP", "DELIVERY", "DINE_IN"] },
    time: { control: "text" },
    location: { control: "text" },
    animationValue: {
      control: { type: "number", min: 0, max: 1, step: 0.1 },
      description: "Animation from 0 (expanded) to 1 (compact)",
    },
    onPress: { action: "pressed" },
  },
  parameters: { noSafeArea: true },
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: {
    orderType: "PICK_UP",
    time: "12:00 PM",
    location: "Riverside Shopping Centre",
    hasRestaurant: true,
    animationValue: 0,
  },
};
/**
 * Needs no type or time, as the picker hides both without a restaurant.
 */
export const NoRestaurant: Story<Props> = {
  args: { location: "Select your restaurant", hasRestaurant: false, animationValue: 0 },
};

function AnimatedOrderTypePicker({ animationValue = 0, ...props }: Props) {
  const animatedIndex = useSharedValue(0);
  // Written in an effect, because a shared value should not be changed during render. A story that
  // starts at 1 is therefore first drawn from 0.
  useEffect(() => animatedIndex.set(animationValue), [animatedIndex, animationValue]);
  return (
    <View className="flex-1 bg-grey-80">
      <SafeAreaView>
        <OrderTypePicker animatedIndex={animatedIndex} {...props} />
      </SafeAreaView>
    </View>
  );
}
