/*
 * Shows one line of a placed order in the catalogue, with and without options, calories and tags,
 * and as the last of a list. One more story draws the quantity badge by itself.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { OrderLineItem } from "./OrderLineItem";
import { QuantityBadge } from "./QuantityBadge";

type Props = ComponentProps<typeof OrderLineItem>;

/**
 * Has no name, so a story that spreads it must give one.
 */
const base = { quantity: 1, price: "$27.45", calories: "4,275kJ", isLast: false };

export default {
  title: "UI/OrderLineItem",
  component: OrderLineItem,
  decorators: [frame("bg-white p-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: {
    ...base,
    quantity: 2,
    name: "Zizozorezo Classic Meal",
    modifiers: ["Superfood Veggie Patty", "crusty roll"],
  },
};

export const SimpleItem: Story<Props> = { args: { ...base, name: "Pita Bread" } };

export const LongName: Story<Props> = { args: { ...base, name: "Roasted Broccoli with ZESTA-Crackle" } };

/**
 * Spreads no `base`, as it sets the fields itself.
 */
export const LastItem: Story<Props> = {
  args: {
    quantity: 3,
    name: "4 Zesta-Zesta Wings",
    modifiers: ["Extra Hot"],
    price: "$18.95",
    calories: "2,150kJ",
    isLast: true,
  },
};

/**
 * The null is needed: leaving `calories` out would keep the `4,275kJ` of `base`.
 */
export const WithoutCalories: Story<Props> = {
  args: { ...base, name: "Custard Tart", price: "$6.50", calories: null },
};

/**
 * The price is plain text, so a word can stand in place of a sum.
 */
export const FreeGift: Story<Props> = {
  args: { ...base, name: "Lemonade 300ml", price: "FREE", tags: ["Free gift"], isLast: true },
};

export const QuantityBadgeOnly: Story<Props> = {
  // Takes no args. The numbers go from one digit to two, to show the badge with both widths.
  render: () => (
    <View className="flex-row gap-4">
      {[1, 2, 5, 10].map((quantity) => (
        <QuantityBadge key={quantity} quantity={quantity} />
      ))}
    </View>
  ),
};
