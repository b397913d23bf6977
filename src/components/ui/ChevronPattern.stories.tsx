/*
 * Registers two catalogue entries for the chevron band, one with its own default colour and
 * opacity and one with both passed in. The shared decorator's `justify-end` class puts the band at
 * the foot.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { colors } from "@/constants";
import { ChevronPattern } from "./ChevronPattern";

type Props = ComponentProps<typeof ChevronPattern>;

export default {
  title: "UI/ChevronPattern",
  component: ChevronPattern,
  decorators: [frame("flex-1 justify-end bg-warm-white-2")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: {} };
export const Coloured: Story<Props> = { args: { color: colors.primaryRed, opacity: 0.5 } };
