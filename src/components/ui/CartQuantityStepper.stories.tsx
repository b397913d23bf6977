/*
 * Shows the stepper in each of its looks, with a fixed quantity that presses don't change, since
 * the stepper keeps no count itself.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { CartQuantityStepper } from "./CartQuantityStepper";

type Props = ComponentProps<typeof CartQuantityStepper>;

export default {
  title: "UI/CartQuantityStepper",
  component: CartQuantityStepper,
  decorators: [frame("items-start p-4")],
} satisfies Meta<Props>;

const steps = { onIncrement: action("onIncrement"), onDecrement: action("onDecrement") };

export const Default: Story<Props> = { args: { quantity: 2, ...steps } };
/**
 * At 1 the minus becomes a bin, labelled "Remove item", unless `alwaysShowMinus` is set as below.
 */
export const LastOne: Story<Props> = { args: { quantity: 1, ...steps } };
export const LastOneWithMinus: Story<Props> = { args: { quantity: 1, alwaysShowMinus: true, ...steps } };
export const Locked: Story<Props> = { args: { quantity: 2 } };
