/*
 * Shows the catering block with its picture and button each present or left out. The stories build
 * on one another's args, so their order matters.
 */
import type { ComponentProps } from "react";
import catering from "@/assets/images/catering.webp";
import { scrollingFrame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { CateringContentBlock } from "./CateringContentBlock";

type Props = ComponentProps<typeof CateringContentBlock>;

export default {
  title: "UI/CateringContentBlock",
  component: CateringContentBlock,
  decorators: [scrollingFrame("bg-warm-white-2")],
} satisfies Meta<Props>;

const texts = {
  title: "Catering Packages",
  description: "Need to feed the crew? Ardel's catering packages will spice up any event.",
};

export const WithoutImage: Story<Props> = {
  args: { ...texts, buttonLabel: "View our catering packages", onButtonPress: action("onButtonPress") },
};
/**
 * Reads the args of `WithoutImage` when the module loads, so that story has to be declared above.
 */
export const Default: Story<Props> = { args: { ...WithoutImage.args, imageSource: catering } };
/**
 * Starts from `texts` rather than `Default`, whose `onButtonPress` would bring the button back.
 */
export const WithoutButton: Story<Props> = { args: { ...texts, imageSource: catering } };
export const CustomContent: Story<Props> = {
  args: {
    ...Default.args,
    title: "Corporate Events",
    description: "Planning a big event? Let us handle the food so you can focus on what matters.",
    buttonLabel: "Get a quote",
  },
};
