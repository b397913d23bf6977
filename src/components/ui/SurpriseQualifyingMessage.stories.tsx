/*
 * Shows the card that has a message and a call to action but no bar, once with short and once with
 * long text. Both strings can be edited through controls.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { SurpriseQualifyingMessage } from "./SurpriseQualifyingMessage";

type Props = ComponentProps<typeof SurpriseQualifyingMessage>;

/**
 * With a handler beside it, `cta` is drawn as a pressable link; without one it would be plain
 * text.
 */
const base = { cta: "Browse menu", onCtaPress: action("cta-pressed") };

export default {
  title: "UI/SurpriseQualifyingMessage",
  component: SurpriseQualifyingMessage,
  argTypes: { qualifyingMessage: { control: "text" }, cta: { control: "text" } },
  decorators: [frame("flex-1 bg-warm-white-1 p-4")],
  parameters: {
    notes:
      "Shown until the order qualifies for a campaign that counts products (pluQuantity). Such a " +
      "campaign has no progress bar, only this message.",
  },
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: { ...base, qualifyingMessage: "Add 2 mains and get a free gift" },
};

/**
 * The message has no line limit and wraps beside the call to action, which takes at most half the
 * width.
 */
export const LongCopy: Story<Props> = {
  args: {
    ...base,
    qualifyingMessage:
      "Add any two mains, one regular side and a drink to your order to unlock a surprise gift on the house",
  },
};
