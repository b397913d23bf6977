/*
 * Catalogue entries for `AllergenInfoRow`, a label beside its value. The three sample rows are
 * shared, so that `MultipleRows` can stack the same ones that the single stories show.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { AllergenInfoRow } from "./AllergenInfoRow";

type Props = ComponentProps<typeof AllergenInfoRow>;

/**
 * Also the base of `LongValue` and `EmptyValue`, which replace just its `value`.
 */
const contains = { label: "Contains", value: "Wheat, Sesame" };
const mayContain = { label: "May contain", value: "Fish, Milk, Tree Nuts" };
const suitableFor = { label: "Suitable for", value: "Vegetarian" };

export default {
  title: "UI/AllergenInfoRow",
  component: AllergenInfoRow,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Contains: Story<Props> = { args: contains };

export const MayContain: Story<Props> = { args: mayContain };

export const SuitableFor: Story<Props> = { args: suitableFor };

/**
 * The value has two thirds of the width, so this list wraps within its own column and doesn't run
 * under the label.
 */
export const LongValue: Story<Props> = {
  args: { ...contains, value: "Wheat, Sesame, Soy, Milk, Eggs, Fish, Shellfish, Tree Nuts, Peanuts" },
};

/**
 * Stays blank on purpose: an empty value hides the label as well.
 */
export const EmptyValue: Story<Props> = { args: { ...contains, value: "" } };

/**
 * Shows that the values line up from row to row, as the column widths are shares of the row and
 * don't depend on the label's length.
 */
export const MultipleRows: Story<Props> = {
  render: () => (
    <View>
      <AllergenInfoRow {...contains} />
      <AllergenInfoRow {...mayContain} />
      <AllergenInfoRow {...suitableFor} />
    </View>
  ),
};
