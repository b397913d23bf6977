/*
 * Holds the props and colour rules that the card and the row have in common.
 */
import type { PickerRow } from "@/stores/menu/Choice";

export type ShownOption = Pick<PickerRow, "label"> & Partial<PickerRow>;

export type OptionProps = {
  option: ShownOption;
  /** In place of the option's name. */
  label?: string;
  checked?: boolean;
};

export function getTextColor({ disabled }: ShownOption) {
  return disabled ? "grey300" : "black";
}

export function isHighlighted(tag: { label: string }): boolean {
  // An exact match: "our choice" in small letters gets the ordinary colour.
  return tag.label === "Our Choice";
}
