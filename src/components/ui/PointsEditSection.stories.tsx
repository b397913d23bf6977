import { type ComponentProps, useState } from "react";
import { View } from "react-native";
import { action, type Meta, type Story } from "@/catalogue/story";
import { PointsEditSection } from "./PointsEditSection";

export default {
  title: "UI/PointsEditSection",
  component: PointsEditSection,
} satisfies Meta<ComponentProps<typeof PointsEditSection>>;

export const Default: Story = { render: () => <InteractiveSection maxAmount={24.5} /> };
export const WithConfirmButton: Story = { render: () => <InteractiveSection maxAmount={24.5} withConfirm /> };

function InteractiveSection({ maxAmount, withConfirm }: { maxAmount: number; withConfirm?: boolean }) {
  const [amount, setAmount] = useState(maxAmount);
  return (
    <View className="flex-1 justify-center bg-warm-white-2 p-4">
      <PointsEditSection
        amount={amount}
        maxAmount={maxAmount}
        onChange={(next) => {
          action("amount-changed")(next);
          setAmount(next);
        }}
        onConfirm={withConfirm ? action("confirmed") : undefined}
      />
    </View>
  );
}
