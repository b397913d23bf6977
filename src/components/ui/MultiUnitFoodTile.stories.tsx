/*
 * Shows the tile with everything filled in, with only the required texts, and with a quantity of
 * two digits. The stories share one press action, so each tile is drawn in its pressable form.
 */
import type { ComponentProps } from "react";
import burger from "@/catalogue/assets/burger.webp";
import halfChicken from "@/catalogue/assets/halfChicken.webp";
import wings from "@/catalogue/assets/wings.webp";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { MultiUnitFoodTile } from "./MultiUnitFoodTile";

type Props = ComponentProps<typeof MultiUnitFoodTile>;

export default {
  title: "UI/MultiUnitFoodTile",
  component: MultiUnitFoodTile,
  argTypes: {
    quantity: { control: "number" },
    name: { control: "text" },
    description: { control: "text" },
    calories: { control: "text" },
    hasOptions: { control: "boolean" },
    onPress: { action: "pressed" },
  },
  decorators: [frame("bg-warm-white-1 p-5")],
} satisfies Meta<Props>;

const onPress = action("Tile pressed");

/**
 * The description is long so that the limit of three lines can be seen at work on a narrow screen.
 */
export const Default: Story<Props> = {
  args: {
    quantity: 2,
    name: "Mini Chicken Pita",
    description:
      "Flame-grilled chicken in a toasted pita, with crisp lettuce, tomato and a creamy dressing. Small enough for a snack, and good enough to order twice.",
    calories: "2,700kJ Per serve",
    dietaryTags: ["VGO", "ND", "NG"],
    hasOptions: true,
    imageSource: halfChicken,
    onPress,
  },
};

/**
 * Without calories, tags or options, the lines for them are left out altogether and the text
 * column ends with the description.
 */
export const Simple: Story<Props> = {
  args: {
    quantity: 1,
    name: "Grilled Chicken Burger",
    description: "Flame-grilled chicken breast with lettuce and mayo.",
    imageSource: burger,
    onPress,
  },
};

/**
 * Two digits show whether the quantity still fits its circle.
 */
export const HighQuantity: Story<Props> = {
  args: {
    quantity: 12,
    name: "Chicken Wings",
    description: "Succulent chicken wings in your choice of sauce.",
    calories: "3,500kJ Per serve",
    dietaryTags: ["GF"],
    hasOptions: true,
    imageSource: wings,
    onPress,
  },
};
