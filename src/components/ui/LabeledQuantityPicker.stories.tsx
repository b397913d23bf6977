/*
 * Shows the labelled quantity picker in the catalogue, in two ways. Stories built on `Fixed` keep
 * the number they were given and only report presses, while the interactive one is built on
 * `Counting`, which holds the number in state and redraws with it.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { LabeledQuantityPicker } from "./LabeledQuantityPicker";

type Props = ComponentProps<typeof LabeledQuantityPicker>;

export default {
  title: "UI/LabeledQuantityPicker",
  component: LabeledQuantityPicker,
  decorators: [frame("gap-4 bg-warm-white-2 p-4")],
  parameters: { layout: "padded" },
} satisfies Meta<Props>;

export const Default: Story<Props> = { render: () => <Fixed label="Adults" quantity={1} /> };
export const ZeroQuantity: Story<Props> = { render: () => <Fixed label="Children" quantity={0} /> };
export const HighQuantity: Story<Props> = { render: () => <Fixed label="Guests" quantity={10} /> };

export const Interactive: Story<Props> = {
  render: () => (
    <>
      <Counting label="Adults" start={1} />
      <Counting label="Children" start={0} />
    </>
  ),
};

/**
 * The prefixes tell the two rows apart in the reported actions: plus in the first row gives
 * "adults-increment", in the second "children-increment".
 */
export const GuestCounterSection: Story<Props> = {
  render: () => (
    <>
      <Fixed actionPrefix="adults-" label="Adults" quantity={2} />
      <Fixed actionPrefix="children-" label="Children" quantity={1} />
    </>
  ),
};

/**
 * Takes `actionPrefix` out of the props, so that the picker doesn't get it. Without one, the
 * actions are plain "decrement" and "increment".
 */
function Fixed({ actionPrefix = "", ...props }: { label: string; quantity: number; actionPrefix?: string }) {
  return (
    <LabeledQuantityPicker
      {...props}
      onDecrement={action(`${actionPrefix}decrement`)}
      onIncrement={action(`${actionPrefix}increment`)}
    />
  );
}

/**
 * `start` counts only at the first render. Each row has a state of its own, so taking Adults from
 * 1 to 2 leaves Children at 0.
 */
function Counting({ label, start }: { label: string; start: number }) {
  const [quantity, setQuantity] = useState(start);
  return (
    <LabeledQuantityPicker
      label={label}
      onDecrement={() => setQuantity(quantity - 1)}
      onIncrement={() => setQuantity(quantity + 1)}
      quantity={quantity}
    />
  );
}
