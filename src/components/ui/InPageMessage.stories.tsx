/*
 * Shows the message box as a warning, as plain information and as an error with a link.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { InPageMessage } from "./InPageMessage";

type Props = ComponentProps<typeof InPageMessage>;

export default {
  title: "UI/InPageMessage",
  component: InPageMessage,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const late = { heading: "We're busy", body: "Your order may take a little longer than usual." };

/**
 * Names no variant, so it shows the component's default.
 */
export const Warning: Story<Props> = { args: late };
export const Info: Story<Props> = {
  args: { variant: "info", body: "You earn points with every order that you place as a member." },
};
/**
 * Has a heading and a link but no body; the link text and its handler are passed together.
 */
export const ErrorWithLink: Story<Props> = {
  args: {
    variant: "error",
    heading: "That card was declined",
    linkText: "Use another card",
    onLinkPress: action("onLinkPress"),
  },
};
