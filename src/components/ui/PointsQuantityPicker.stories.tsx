import { useState } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { PointsQuantityPicker, type PointsQuantityPickerProps as Props } from "./PointsQuantityPicker";

const recordChange = action("amount-changed");

export default {
  title: "UI/PointsQuantityPicker",
  component: PointsQuantityPicker,
  decorators: [frame("bg-warm-white-2 p-5")],
} satisfies Meta<Props>;

export const Default: Story = { render: () => <InteractivePicker maxAmount={24.5} /> };
export const LargeAmount: Story = { render: () => <InteractivePicker maxAmount={262.05} /> };
export const AtZero: Story<Props> = { args: { amount: 0, maxAmount: 24.5, onChange: recordChange } };

function InteractivePicker({ maxAmount }: { maxAmount: number }) {
  const [amount, setAmount] = useState(maxAmount);
  return (
    <PointsQuantityPicker
      amount={amount}
      maxAmount={maxAmount}
      onChange={(next) => {
        recordChange(next);
        setAmount(next);
      }}
    />
  );
}
