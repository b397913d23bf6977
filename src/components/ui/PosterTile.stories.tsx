/*
 * Shows the poster with a bundled picture and a label that tells what the promotion is. The label
 * can be edited in the controls, the picture can't, and a press is reported through `action`.
 */
import type { ComponentProps } from "react";
import burger from "@/catalogue/assets/burger.webp";
import { action, type Meta, type Story } from "@/catalogue/story";
import { PosterTile } from "./PosterTile";

type Props = ComponentProps<typeof PosterTile>;

export default {
  title: "UI/PosterTile",
  component: PosterTile,
  argTypes: {
    imageSource: { control: false, description: "Promotional image source" },
    accessibilityLabel: { control: "text", description: "Accessibility label describing the promotion" },
  },
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: {
    imageSource: burger,
    accessibilityLabel: "Win a year of sandwiches: enter the competition",
    onPress: action("Poster pressed"),
  },
};
