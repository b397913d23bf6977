/*
 * Shows the bare button shell in the catalogue, around a label alone and around a label with a
 * count.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ButtonBase } from "./ButtonBase";
import { ButtonLabel } from "./ButtonLabel";
import { QuantityCircle } from "./QuantityCircle";

type Props = ComponentProps<typeof ButtonBase>;

export default {
  title: "UI/ButtonBase",
  component: ButtonBase,
  decorators: [frame("p-4")],
} satisfies Meta<Props>;

const onPress = action("onPress");

export const WithLabel: Story<Props> = { args: { children: <ButtonLabel>Checkout</ButtonLabel>, onPress } };
/**
 * The variant is given twice, because the shell does not hand its own down to its children.
 */
export const WithCount: Story<Props> = {
  args: {
    children: (
      <>
        <ButtonLabel variant="tertiary">Burgers</ButtonLabel>
        <QuantityCircle quantity={3} />
      </>
    ),
    variant: "tertiary",
    onPress,
  },
};
