/*
 * Shows the notice with a heading and text, and with the heading alone.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { PageNotice } from "./PageNotice";

type Props = ComponentProps<typeof PageNotice>;

export default {
  title: "UI/PageNotice",
  component: PageNotice,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: { heading: "No orders yet", body: "Once you've ordered, you'll find your orders here." },
};
/**
 * Without a body no second text is drawn, so no gap is left under the heading.
 */
export const HeadingOnly: Story<Props> = { args: { heading: "You have no offers" } };
