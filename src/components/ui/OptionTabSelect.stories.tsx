/*
 * Shows the tabs with two, three and four options, and with each of three options selected in
 * turn. The component holds no selection of its own, so a small wrapper keeps it in state and the
 * tabs respond to presses in the catalogue.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { OptionTabSelect } from "./OptionTabSelect";

type Props = ComponentProps<typeof OptionTabSelect>;

export default {
  title: "UI/OptionTabSelect",
  component: OptionTabSelect,
  argTypes: { selectedValue: { control: "text" }, onSelect: { action: "selected" } },
  decorators: [frame("gap-4 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const APPETITES = [
  { value: "lets-go-lighter", label: "Let's go lighter" },
  { value: "a-bit-of-both", label: "A bit of both" },
  { value: "fill-us-up", label: "Fill us up" },
];
/**
 * The helper stands further down, which works because function declarations are hoisted. The
 * values count from 1, so "Option 1" gets "option-1".
 */
const THREE = numbered("Option 1", "Option 2", "Option 3");

export const HeatLevelSelector: Story<Props> = {
  render: () => <Tabs options={APPETITES} start="fill-us-up" />,
};
export const TwoOptions: Story<Props> = {
  render: () => <Tabs options={THREE.slice(0, 2)} start="option-1" />,
};
export const FourOptions: Story<Props> = {
  render: () => <Tabs options={numbered("Small", "Medium", "Large", "Extra Large")} start="option-2" />,
};
/**
 * Three separate sets of tabs, each with its own state, so a press in one leaves the others alone.
 */
export const AllVariants: Story<Props> = {
  render: () => THREE.map(({ value }) => <Tabs key={value} options={THREE} start={value} />),
};

function numbered(...labels: string[]) {
  return labels.map((label, index) => ({ value: `option-${index + 1}`, label }));
}

/**
 * The start must equal one of the values, or no tab begins as selected.
 */
function Tabs({ options, start }: { options: Props["options"]; start: string }) {
  const [selected, setSelected] = useState(start);
  return <OptionTabSelect onSelect={setSelected} options={options} selectedValue={selected} />;
}
