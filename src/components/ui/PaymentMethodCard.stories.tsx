import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { PaymentMethodCard } from "./PaymentMethodCard";

type Props = ComponentProps<typeof PaymentMethodCard>;

const visa = { label: "Ending in 0008", iconName: "visa" };
const mastercard = { label: "Ending in 4242", iconName: "mc" };
const amex = { label: "Ending in 1234", iconName: "amex" };
const pressable = { showChevron: true, onPress: action("onPress") };

export default {
  title: "UI/PaymentMethodCard",
  component: PaymentMethodCard,
  argTypes: {
    label: { control: "text" },
    iconName: { control: "select", options: ["visa", "mc", "amex", "card"] },
    showChevron: { control: "boolean" },
  },
  decorators: [frame("bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Visa: Story<Props> = { args: { ...visa, ...pressable } };

export const Mastercard: Story<Props> = { args: { ...mastercard, ...pressable } };

export const Amex: Story<Props> = { args: { ...amex, ...pressable } };

export const GenericCard: Story<Props> = {
  args: { label: "Ending in 5678", iconName: "card", ...pressable },
};

export const WithoutChevron: Story<Props> = { args: { ...visa, showChevron: false } };

export const PaymentMethodsList: Story<Props> = {
  render: () => (
    <View className="gap-3">
      <PaymentMethodCard {...visa} onPress={action("select visa")} />
      <PaymentMethodCard {...mastercard} onPress={action("select mastercard")} />
      <PaymentMethodCard {...amex} onPress={action("select amex")} />
    </View>
  ),
};
