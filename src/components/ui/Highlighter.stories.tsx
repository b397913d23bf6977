/*
 * Shows the same words in each size of the highlighter, one story per size, so that the blocks can
 * be compared.
 */
import type { ComponentProps } from "react";
import type { Meta, Story } from "@/catalogue/story";
import { Highlighter } from "./Highlighter";

type Props = ComponentProps<typeof Highlighter>;

/**
 * The size options are written out by hand; a size added to the component has to be added here
 * before it can be picked.
 */
export default {
  title: "UI/Highlighter",
  component: Highlighter,
  argTypes: {
    size: { control: "select", options: ["category", "section-label", "h4", "h3", "h2", "h1", "oversized"] },
    text: { control: "text" },
  },
} satisfies Meta<Props>;

const text = "The Classics";

export const Category: Story<Props> = { args: { text, size: "category" } };
export const SectionLabel: Story<Props> = { args: { text, size: "section-label" } };
export const H4: Story<Props> = { args: { text, size: "h4" } };
export const H3: Story<Props> = { args: { text, size: "h3" } };
export const H2: Story<Props> = { args: { text, size: "h2" } };
export const H1: Story<Props> = { args: { text, size: "h1" } };
export const Oversized: Story<Props> = { args: { text, size: "oversized" } };
