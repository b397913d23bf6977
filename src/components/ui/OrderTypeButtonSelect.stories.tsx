/*
 * Shows the selector with each of the types chosen, and once in a working form. The selector keeps
 * no choice of its own, so with fixed args a press does not move the selection;
 * `InteractiveExample` holds the state that does.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { OrderTypeButtonSelect } from "./OrderTypeButtonSelect";

type Props = ComponentProps<typeof OrderTypeButtonSelect>;

const onSelect = action("order-type-selected");
const decorators = [frame("bg-warm-white-2 p-4")];

function InteractiveExample() {
  const [selectedType, setSelectedType] = useState<Props["selectedType"]>("pick-up");
  return (
    <OrderTypeButtonSelect
      onSelect={(type) => {
        onSelect(type);
        // Feeds the choice back, as a parent of the selector has to.
        setSelectedType(type);
      }}
      selectedType={selectedType}
    />
  );
}

export default {
  title: "UI/OrderTypeButtonSelect",
  component: OrderTypeButtonSelect,
  argTypes: {
    selectedType: { control: "select", options: ["pick-up", "delivery", "dine-in"] },
    onSelect: { action: "selected" },
  },
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { selectedType: "pick-up", onSelect }, decorators };

export const DeliverySelected: Story<Props> = { args: { selectedType: "delivery", onSelect }, decorators };

export const DineInSelected: Story<Props> = { args: { selectedType: "dine-in", onSelect }, decorators };

/**
 * `useState` must run inside a component, so `render` returns one instead of calling the hook
 * itself.
 */
export const Interactive: Story<Props> = { render: () => <InteractiveExample />, decorators };
