/*
 * Catalogue entries for `AddToOrderButton` that build on each other: `Default` adds price and
 * energy to `WithoutPrice`, and the disabled and loading stories each change one prop of
 * `Default`. `argTypes` gives the controls with which the props can be tried.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { AddToOrderButton } from "./AddToOrderButton";

type Props = ComponentProps<typeof AddToOrderButton>;

export default {
  title: "UI/AddToOrderButton",
  component: AddToOrderButton,
  argTypes: {
    children: { control: "text" },
    price: { control: "text" },
    kilojoules: { control: "text" },
    variant: { control: "select", options: ["primary", "secondary", "tertiary"] },
    fullWidth: { control: "boolean" },
    disabled: { control: "boolean" },
    loading: { control: "boolean" },
    onPress: { action: "pressed" },
  },
  decorators: [frame("bg-warm-white-1 p-5")],
} satisfies Meta<Props>;

/**
 * Has to stand before the stories that spread its `args`, as they are read while the module loads.
 */
export const WithoutPrice: Story<Props> = {
  args: { children: "Add to order", variant: "primary", fullWidth: true },
};
export const Default: Story<Props> = {
  args: { ...WithoutPrice.args, price: "$24.50", kilojoules: "2414kJ" },
};
export const Disabled: Story<Props> = { args: { ...Default.args, disabled: true } };
export const Loading: Story<Props> = { args: { ...Default.args, loading: true } };
