/*
 * Shows the badge with the label of each order type, one by one and then together.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { OrderTypeBadge } from "./OrderTypeBadge";

type Props = ComponentProps<typeof OrderTypeBadge>;

export default {
  title: "UI/OrderTypeBadge",
  component: OrderTypeBadge,
  decorators: [frame("bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

/**
 * The label is enough: the badge adds the tick and the spoken "available" itself.
 */
export const PickUp: Story<Props> = { args: { label: "Pick up" } };
export const Delivery: Story<Props> = { args: { label: "Delivery" } };
export const DineIn: Story<Props> = { args: { label: "Dine in" } };
export const AllOrderTypes: Story<Props> = {
  // Builds its badges by hand and reads no args, so that they can be compared in one wrapping row.
  render: () => (
    <View className="flex-row flex-wrap gap-[7px]">
      <OrderTypeBadge label="Pick up" />
      <OrderTypeBadge label="Delivery" />
      <OrderTypeBadge label="Dine in" />
    </View>
  ),
};
