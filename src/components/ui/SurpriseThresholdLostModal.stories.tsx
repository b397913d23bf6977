/*
 * Shows the notice about a lost gift, with a message of ordinary length and with a very long one.
 * Both are drawn open from fixed args.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { SurpriseThresholdLostModal } from "./SurpriseThresholdLostModal";

type Props = ComponentProps<typeof SurpriseThresholdLostModal>;

/**
 * `isOpen` must be true here, because the component returns null otherwise and the story would be
 * blank. `onClose` only reports the press, and the args keep the notice open.
 */
const base = {
  isOpen: true,
  title: "You've lost your free gift",
  message:
    "Your order is now under the minimum spend so we've removed the free gift you'd selected. Add a little more to get it back!",
  ctaLabel: "Got it",
  onClose: action("close-pressed"),
};

/**
 * The frame's minimum height gives the centred notice room to be seen in the middle.
 */
export default {
  title: "UI/SurpriseThresholdLostModal",
  component: SurpriseThresholdLostModal,
  decorators: [frame("min-h-[600px] flex-1")],
  parameters: {
    notes:
      "Shown in the middle of the screen when an order with a chosen gift drops back below the minimum " +
      "spend that earned it.",
  },
} satisfies Meta<Props>;

export const Open: Story<Props> = { args: base };

/**
 * Long enough to try the scrolling of the text: title and message scroll together, while the
 * button stands outside the scroll view and stays in sight.
 */
export const LongMessage: Story<Props> = {
  args: {
    ...base,
    message:
      "Your order is now under the minimum spend, so we've removed the free gift you'd selected. " +
      "To unlock it again, add a little more to your order and choose your gift once the bar is full. " +
      "This can happen when you remove an item, apply an offer that lowers your total, or move your " +
      "order to another restaurant, where prices and the items on the menu may be a little different.",
  },
};
