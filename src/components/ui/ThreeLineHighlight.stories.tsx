import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { ThreeLineHighlight } from "./ThreeLineHighlight";

type Props = ComponentProps<typeof ThreeLineHighlight>;

export default {
  title: "UI/ThreeLineHighlight",
  component: ThreeLineHighlight,
  argTypes: {
    lines: { control: "object", description: "Array of text lines to display with individual backgrounds" },
    eyebrow: { control: "text", description: "Optional eyebrow label text displayed above the main lines" },
    fullTilt: {
      control: "boolean",
      description: "If true, all lines are rotated. If false, only even-indexed lines are rotated",
    },
    isAnimated: { control: "boolean", description: "Enable/disable entrance animations" },
  },
  decorators: [frame("flex-1 justify-center bg-[#8B4513] p-5")],
} satisfies Meta<Props>;

export const WithoutEyebrow: Story<Props> = {
  args: { lines: ["Let's get this", "started"], isAnimated: false },
};
export const Default: Story<Props> = { args: { ...WithoutEyebrow.args, eyebrow: "Welcome Sam" } };
export const Animated: Story<Props> = { args: { ...Default.args, isAnimated: true } };
export const CustomColors: Story<Props> = {
  args: {
    eyebrow: "Special Offer",
    lines: ["Summer Menu", "Now Available"],
    eyebrowBackgroundColor: "bg-fresh-white",
    eyebrowTextColor: "text-flame-grill-black",
    lineBackgroundColor: "bg-fresh-white",
    lineTextColor: "text-flame-grill-black",
    isAnimated: false,
  },
};
export const FullTilt: Story<Props> = {
  args: {
    eyebrow: "Hey there",
    lines: ["Every line", "is rotated", "in this mode"],
    fullTilt: true,
    isAnimated: false,
  },
};
export const ThreeLines: Story<Props> = {
  args: { eyebrow: "Welcome back", lines: ["Time to order", "some delicious", "Davire"], isAnimated: false },
};
