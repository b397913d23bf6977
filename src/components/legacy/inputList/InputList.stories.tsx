/*
 * Shows the list in the catalogue with a type that can be switched, and its order and payment rows
 * on their own. Default goes through Heats, which holds the selected values that InputList leaves
 * to its caller. StandaloneRows spreads shared props and overrides a few in each row.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { InputList } from "./InputList";
import { InputListItemOrder } from "./InputListItemOrder";
import { InputListItemPaymentMethod } from "./InputListItemPaymentMethod";

type Props = ComponentProps<typeof InputList>;

export default {
  title: "Components/InputList",
  component: InputList,
  argTypes: { type: { control: "select", options: ["radio", "checkbox", "basting"] } },
  decorators: [frame("flex-1 bg-white p-4")],
} satisfies Meta<Props>;

/**
 * One row unfolds a text when selected, one is plain and one is disabled.
 */
const items = [
  { value: "hot", label: "Hot", expandedText: "For those who know what they are doing." },
  { value: "mild", label: "Mild" },
  { value: "bbq", label: "BBQ", disabled: true },
];
/**
 * InputList works these out for its rows; a row drawn alone needs them by hand.
 */
const row = { isLast: false, onPress: () => {} };
const card = { ...row, iconName: "visa", label: "Visa", subLabel: "Ending in 1111", isSelected: false };

export const Default: Story<Props> = { args: { type: "radio" }, render: ({ type }) => <Heats type={type} /> };

export const StandaloneRows: Story<Props> = {
  render: () => (
    <>
      <InputListItemOrder {...row} label="Pick up" selected subtitle="Ready in 15 minutes" />
      <InputListItemOrder {...row} disabled label="Delivery" selected={false} />
      <InputListItemPaymentMethod {...card} isSelected />
      <InputListItemPaymentMethod {...card} isLoading />
      <InputListItemPaymentMethod {...card} isLast showClickThroughArrow />
    </>
  ),
};

/**
 * onSelect hands over the whole new selection, so the values are replaced and not merged.
 */
function Heats({ type }: Pick<Props, "type">) {
  const [values, setValues] = useState(["hot"]);
  return (
    <InputList
      items={items}
      onSelect={(rows) => setValues(rows.map(({ value }) => value))}
      type={type}
      values={values}
    />
  );
}
