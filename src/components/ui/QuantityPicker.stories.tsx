/*
 * Shows the quantity picker in the catalogue. The picker keeps no count itself, so a small wrapper
 * holds one and hands it back after every press.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { QuantityPicker } from "./QuantityPicker";
import { Text } from "./Text";

type Props = ComponentProps<typeof QuantityPicker>;

export default {
  title: "UI/QuantityPicker",
  component: QuantityPicker,
  decorators: [frame("gap-3 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { render: () => <Counting hint="Trash icon at 1, minus icon at 2+" /> };
export const AlwaysShowMinus: Story<Props> = {
  render: () => <Counting alwaysShowMinus hint="Always shows minus icon (alwaysShowMinus=true)" />,
};

/**
 * Starts at 1, the one number at which the two stories differ: a bin in the first, a minus in the
 * second.
 */
function Counting({ hint, alwaysShowMinus }: { hint: string; alwaysShowMinus?: boolean }) {
  const [quantity, setQuantity] = useState(1);
  // Makes a handler that reports the press, then changes the count. From 1, a decrement gives 0,
  // where the picker disables its minus.
  const step = (name: string, change: number) => () => {
    action(name)();
    setQuantity(quantity + change);
  };
  return (
    <>
      <Text className="text-grey-70">{hint}</Text>
      <QuantityPicker
        alwaysShowMinus={alwaysShowMinus}
        onDecrement={step("onDecrement", -1)}
        onIncrement={step("onIncrement", 1)}
        quantity={quantity}
      />
    </>
  );
}
