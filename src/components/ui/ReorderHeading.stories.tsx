/*
 * Shows the reorder heading in the catalogue. Its text is white, so the decorator puts it at the
 * lower end of a gradient that runs from transparent to black, where it can be read.
 */
import { LinearGradient } from "expo-linear-gradient";
import type { ComponentProps } from "react";
import type { Meta, Story } from "@/catalogue/story";
import { ReorderHeading } from "./ReorderHeading";

type Props = ComponentProps<typeof ReorderHeading>;

export default {
  title: "UI/ReorderHeading",
  component: ReorderHeading,
  argTypes: { children: { control: "text", description: "Heading text" } },
  decorators: [
    (Story) => (
      <LinearGradient
        colors={["rgba(0,0,0,0)", "#000000"]}
        style={{ height: 80, justifyContent: "flex-end", padding: 12 }}
      >
        <Story />
      </LinearGradient>
    ),
  ],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { children: "ORDER AGAIN" } };
