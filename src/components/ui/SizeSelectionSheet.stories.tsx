/*
 * Shows the size picker with fixed drink and chicken sizes. The stories spread `drinks` and then
 * name what differs, so a later key wins over the shared one. The marked row follows from
 * `selectedId` in the args; the handler stores nothing.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { SizeSelectionSheet } from "./SizeSelectionSheet";

type Props = ComponentProps<typeof SizeSelectionSheet>;

export default {
  title: "UI/SizeSelectionSheet",
  component: SizeSelectionSheet,
  decorators: [frame("flex-1 bg-warm-white-2")],
} satisfies Meta<Props>;

const drinks = {
  sizes: [
    { id: "390ml", label: "390ml", price: "+ $3.95" },
    { id: "600ml", label: "600ml", price: "+ $5.95" },
  ],
  showEnergyDisclaimer: true,
  onSelect: action("onSelect"),
};
const CHICKEN_SIZES = [
  { id: "quarter", label: "Quarter Chicken", price: "$12.95" },
  { id: "half", label: "Half Chicken", price: "$21.95" },
  { id: "whole", label: "Whole Chicken", price: "$36.95" },
];

export const DrinkSizes: Story<Props> = { args: { ...drinks, selectedId: "390ml" } };
/**
 * `sizes` stands after the spread and replaces the drink sizes, while the handler and the
 * disclaimer carry over.
 */
export const ChickenSizes: Story<Props> = { args: { ...drinks, sizes: CHICKEN_SIZES, selectedId: "half" } };
/**
 * With no `selectedId`, no id equals it and no row is marked.
 */
export const NoSelection: Story<Props> = { args: drinks };
export const WithoutDisclaimer: Story<Props> = {
  args: { ...drinks, selectedId: "600ml", showEnergyDisclaimer: false },
};
