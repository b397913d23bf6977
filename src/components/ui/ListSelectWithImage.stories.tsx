/*
 * Shows the radio row with a picture in the catalogue, first as a single row that toggles, then as
 * a list of three with one selected. Each story keeps its selection in state inside its own
 * `render`.
 */
import { type ComponentProps, useState } from "react";
import burger from "@/catalogue/assets/burger.webp";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { ListSelectWithImage } from "./ListSelectWithImage";

type Props = ComponentProps<typeof ListSelectWithImage>;

export default {
  title: "UI/ListSelectWithImage",
  component: ListSelectWithImage,
  decorators: [frame("p-4")],
} satisfies Meta<Props>;

/**
 * The labels are keys in the list too, so they must differ.
 */
const DRINKS = ["Cola (390ml)", "Lemonade (390ml)", "Ginger Beer (390ml)"] as const;
const drink = { image: burger, price: "+ $3.95" };

export const Default: Story<Props> = {
  // A named function with a capital letter, like a component, because it calls a hook.
  render: function OneDrink() {
    const [isSelected, setIsSelected] = useState(false);
    return (
      <ListSelectWithImage
        {...drink}
        isSelected={isSelected}
        label={DRINKS[0]}
        onPress={() => setIsSelected(!isSelected)}
      />
    );
  },
};

export const WithDividers: Story<Props> = {
  render: function ThreeDrinks() {
    // Holds an index into `DRINKS`. It starts at 0, so the first drink is selected from the start.
    const [selected, setSelected] = useState(0);
    return DRINKS.map((label, index) => (
      <ListSelectWithImage
        {...drink}
        isFirst={index === 0}
        isLast={index === DRINKS.length - 1}
        isSelected={index === selected}
        key={label}
        label={label}
        onPress={() => setSelected(index)}
        showDivider
      />
    ));
  },
};
