/*
 * Shows the radio row in the catalogue, alone and in lists. `Toggle` draws one row that a press
 * turns on and off, and `Choice` draws several of which exactly one is selected. Both keep the
 * selection in their own state, because the row only draws what it is told.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { BASTINGS } from "@/constants";
import { ListSelect } from "./ListSelect";

type Props = ComponentProps<typeof ListSelect>;

export default {
  title: "UI/ListSelect",
  component: ListSelect,
  argTypes: {
    variant: { control: "select", options: ["default", "colored"] },
    label: { control: "text" },
    textColor: { control: "text" },
    isSelected: { control: "boolean" },
    onPress: { action: "pressed" },
  },
  decorators: [frame("bg-warm-white-1 p-4")],
} satisfies Meta<Props>;

/**
 * What a story may set on a row. `onPress` is left out because the two helpers below supply it.
 */
type Row = Omit<Props, "onPress">;

/**
 * Each heat brings its own colour class, which shows only in the "colored" variant. The labels
 * double as keys in `Choice`, so they must differ.
 */
const HEATS = [
  { label: "Extra Hot", textColor: "text-[#3E1907]" },
  { label: "Hot", textColor: "text-[#D1182F]" },
  { label: "Mild", textColor: "text-[#FAA61A]" },
  { label: "Lemon & Herb", textColor: "text-[#98CB4F]" },
  { label: "BBQ", textColor: "text-[#495C2C]" },
  { label: BASTINGS.plain.name.au, textColor: "text-[#3E1907]" },
];
const regular = { label: "Regular", price: "$15.95" };
const large = { label: "Large", price: "+ $3.00" };
const thighs = { label: "Chicken Thighs", price: "+ $3.95" };

/**
 * `Toggle` starts unselected, so the filled dot appears after the first press.
 */
export const Default: Story<Props> = { render: () => <Toggle label="Chicken Breast" /> };
export const Colored: Story<Props> = {
  render: () => <Toggle label="Hot" textColor="text-[#D1182F]" variant="colored" />,
};
export const DefaultWithPrice: Story<Props> = { render: () => <Toggle {...thighs} /> };
export const WithTags: Story<Props> = { render: () => <Toggle {...thighs} tags={[{ label: "new" }]} /> };
/**
 * `variant` is given once for the list and reaches every row through `look`.
 */
export const AllHeatLevels: Story<Props> = { render: () => <Choice rows={HEATS} variant="colored" /> };
/**
 * Three rows with dividers draw four lines: one under each row and one more above the first.
 */
export const WithDividers: Story<Props> = {
  render: () => <Choice rows={[regular, large, { label: "Sharing", price: "+ $6.00" }]} showDivider />,
};
/**
 * Adds a side text to the shared rows by copying them, so the other stories keep theirs without
 * it.
 */
export const WithPriceAndKJ: Story<Props> = {
  render: () => (
    <Choice
      rows={[
        { ...regular, rightText: "1,369kJ" },
        { ...large, rightText: "1,820kJ" },
      ]}
      showDivider
    />
  ),
};

function Toggle(row: Row) {
  const [isSelected, setIsSelected] = useState(false);
  return <ListSelect {...row} isSelected={isSelected} onPress={() => setIsSelected(!isSelected)} />;
}

/**
 * Selection goes by index and starts at the first row. `look` is spread before `row`, so a row's
 * own setting wins over the list's, while position, selection and handler come last and can't be
 * overridden.
 */
function Choice({ rows, ...look }: { rows: Row[] } & Partial<Row>) {
  const [selected, setSelected] = useState(0);
  return rows.map((row, index) => (
    <ListSelect
      {...look}
      {...row}
      isFirst={index === 0}
      isLast={index === rows.length - 1}
      isSelected={index === selected}
      key={row.label}
      onPress={() => setSelected(index)}
    />
  ));
}
