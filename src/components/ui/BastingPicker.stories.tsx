/*
 * Shows the basting picker in the catalogue, once with every heat on offer and once with one sold
 * out. The picker keeps no choice of its own, so a small wrapper holds it and passes it back in.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { BASTINGS } from "@/constants";
import { BastingPicker } from "./BastingPicker";

type Props = ComponentProps<typeof BastingPicker>;

export default {
  title: "UI/BastingPicker",
  component: BastingPicker,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

/**
 * The plain label comes from the constants, because the picker knows the plain basting by that
 * exact text.
 */
const HEATS = ["Extra Hot", "Hot", "Mild", "Lemon & Herb", "BBQ", BASTINGS.plain.name.au].map((label) => ({
  label,
  value: label,
}));

export const Default: Story<Props> = { render: () => <Choice /> };
export const SoldOut: Story<Props> = {
  render: () => (
    <Choice
      options={HEATS.map((heat) =>
        heat.label === "BBQ" ? { ...heat, disabled: true, subtitle: "Sold out" } : heat,
      )}
    />
  ),
};

function Choice({ options = HEATS }: Partial<Pick<Props, "options">>) {
  const [heat, setHeat] = useState("Mild");
  return <BastingPicker onSelect={setHeat} options={options} selectedValue={heat} />;
}
