import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { PlaceholderImage } from "./PlaceholderImage";

type Props = ComponentProps<typeof PlaceholderImage>;

export default {
  title: "UI/PlaceholderImage",
  component: PlaceholderImage,
  decorators: [frame("flex-1 items-center justify-center")],
} satisfies Meta<Props>;

export const Square: Story<Props> = { decorators: [frame("size-40")] };
export const Wide: Story<Props> = { decorators: [frame("h-24 w-72")] };
