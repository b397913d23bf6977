import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { RestaurantOpenStatus } from "./RestaurantOpenStatus";

type Props = ComponentProps<typeof RestaurantOpenStatus>;

export default {
  title: "UI/RestaurantOpenStatus",
  component: RestaurantOpenStatus,
  decorators: [frame("bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Open: Story<Props> = { args: { isOpen: true } };
export const Closed: Story<Props> = { args: { isOpen: false } };
export const BothStates: Story<Props> = {
  render: () => (
    <View className="gap-4">
      <RestaurantOpenStatus isOpen />
      <RestaurantOpenStatus isOpen={false} />
    </View>
  ),
};
