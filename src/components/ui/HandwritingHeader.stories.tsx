/*
 * Shows the handwritten header with a short text and a longer one, on a warm white page.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { HandwritingHeader } from "./HandwritingHeader";

type Props = ComponentProps<typeof HandwritingHeader>;

export default {
  title: "UI/HandwritingHeader",
  component: HandwritingHeader,
  decorators: [frame("flex-1 bg-warm-white-2")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { children: "Something extra?" } };
/**
 * Long enough to wrap on a narrow screen, which shows the line spacing.
 */
export const TwoLines: Story<Props> = { args: { children: "What would you like to do today?" } };
