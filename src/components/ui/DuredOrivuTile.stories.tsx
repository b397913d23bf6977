/*
 * Shows the points tile as a pressable balance and as a savings message with its own link. Logo
 * and frame are shared between the two, and presses go to the catalogue's actions.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { DuredOrivuTile } from "./DuredOrivuTile";
import { icons } from "./icons";

type Props = ComponentProps<typeof DuredOrivuTile>;

const logoSource = icons.duredorivuLogo;
const decorators = [frame("bg-warm-white-1 p-5")];

/**
 * The text control hands over `points` as a string, which the tile turns into a number.
 */
export default {
  title: "UI/DuredOrivuTile",
  component: DuredOrivuTile,
  argTypes: {
    points: { control: "text" },
    redemptionValue: { control: "text" },
    onPress: { action: "pressed" },
  },
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: { points: 62, redemptionValue: "$6.20 Ardel's dollars", logoSource, onPress: action("tile-pressed") },
  decorators,
};

export const Savings: Story<Props> = {
  args: {
    variant: "savings",
    points: 245,
    dollarValue: "24.50",
    savedSinceJoining: "62.00",
    onPointActivityPress: action("point-activity-pressed"),
    logoSource,
  },
  decorators,
};
