/*
 * Shows a label with its value in the catalogue: three single pairs, then two of them stacked as
 * payment details. The single stories pass plain args, and the stacked one needs a `render`
 * because it draws the component twice.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { LabeledValue } from "./LabeledValue";

type Props = ComponentProps<typeof LabeledValue>;

export default {
  title: "UI/LabeledValue",
  component: LabeledValue,
  argTypes: { label: { control: "text" }, value: { control: "text" } },
  decorators: [frame("bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

/**
 * Shared with the payment layout below, so that both show the same texts.
 */
const cardNumber = { label: "Card number", value: "XXXX XXXX XXXX 0008" };
const expiryDate = { label: "EXP. date", value: "03/30" };

export const CardNumber: Story<Props> = { args: cardNumber };
export const ExpiryDate: Story<Props> = { args: expiryDate };
export const GenericValue: Story<Props> = { args: { label: "Order number", value: "#12345678" } };
export const PaymentDetailLayout: Story<Props> = {
  render: () => (
    <View className="gap-5">
      <LabeledValue {...cardNumber} />
      <LabeledValue {...expiryDate} />
    </View>
  ),
};
