/*
 * Shows the cart line as an ordinary product, outside its serving hours, locked and as a gift.
 * Every story spreads `burger` and changes what sets its case apart.
 */
import type { ComponentProps } from "react";
import { addressOf } from "@/catalogue/addressOf";
import picture from "@/catalogue/assets/burger.webp";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { CartItemCard } from "./CartItemCard";

type Props = ComponentProps<typeof CartItemCard>;

export default {
  title: "UI/CartItemCard",
  component: CartItemCard,
  decorators: [frame("flex-1 bg-fresh-white p-4")],
} satisfies Meta<Props>;

const steps = {
  onPress: action("onPress"),
  onIncrement: action("onIncrement"),
  onDecrement: action("onDecrement"),
};
const burger = { imageSource: addressOf(picture), name: "Classic Burger", price: "$14.95", ...steps };

export const Default: Story<Props> = {
  args: { ...burger, modifiers: ["Hot", "Add cheese", "No lettuce"], calories: "2,150kJ", quantity: 2 },
};
export const OutsideItsDaypart: Story<Props> = {
  args: { ...burger, name: "Egg Roll", daypart: { startTime: "06:00", endTime: "10:30" } },
};
/**
 * These have to follow the spread, as they overwrite its handlers. Without them both steps are
 * grey.
 */
export const BeingChecked: Story<Props> = {
  args: { ...burger, onIncrement: undefined, onDecrement: undefined },
};
/**
 * `removeOnly` makes `onRemove` required. The step handlers that `burger` brings along go unused,
 * as no stepper is drawn.
 */
export const Gift: Story<Props> = {
  args: { ...burger, price: "FREE", removeOnly: true, onRemove: action("onRemove"), tags: ["Free gift"] },
};
