/*
 * Shows the campaign banner with a short and a long message. The text and `hidden` can be changed
 * through controls.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { SurpriseGlobalBanner } from "./SurpriseGlobalBanner";

type Props = ComponentProps<typeof SurpriseGlobalBanner>;

/**
 * The handler is what makes the close button appear. `hidden` is given outright, though false is
 * also the default.
 */
const base = { onDismiss: action("dismiss-pressed"), hidden: false };

export default {
  title: "UI/SurpriseGlobalBanner",
  component: SurpriseGlobalBanner,
  argTypes: { message: { control: "text" }, hidden: { control: "boolean" } },
  decorators: [frame("flex-1 bg-warm-white-1 pt-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: { ...base, message: "Spend $150 on catering to get a free sauce" },
};

/**
 * Too long for one line; the banner cuts the message after two.
 */
export const LongMessage: Story<Props> = {
  args: {
    ...base,
    message:
      "Spend $150 or more on your next catering order to unlock a bottle of our limited-edition Zesta-Zesta sauce, free!",
  },
};
