/*
 * Shows the list picker in the catalogue, along with a button that opens it again. The story owns
 * both the open flag and the chosen value, as the picker keeps neither.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { Button } from "./Button";
import { ListPicker } from "./ListPicker";

export default {
  title: "UI/ListPicker",
  component: ListPicker,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<ComponentProps<typeof ListPicker>>;

export const Default: Story = { render: () => <StatePicker /> };

const STATES = [
  { label: "New South Wales", value: "NSW" },
  { label: "Queensland", value: "QLD" },
  { label: "Victoria", value: "VIC" },
];

function StatePicker() {
  // Starts open, so that the dialog is there without a press.
  const [isOpen, setIsOpen] = useState(true);
  // Holds a `value` from the list, not its label. Choosing "None" makes it "", and the button then
  // reads "Choose a state".
  const [state, setState] = useState("VIC");
  return (
    <>
      <Button onPress={() => setIsOpen(true)}>{state || "Choose a state"}</Button>
      <ListPicker
        items={STATES}
        onChoose={setState}
        onClose={() => setIsOpen(false)}
        placeholder="None"
        title="Your state"
        value={state}
        visible={isOpen}
      />
    </>
  );
}
