/*
 * Shows the restaurant field in the catalogue: empty, labelled, chosen and with an error. The
 * later stories spread the args of earlier ones, so their order matters.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { RestaurantFinderButton } from "./RestaurantFinderButton";

type Props = ComponentProps<typeof RestaurantFinderButton>;

export default {
  title: "UI/RestaurantFinderButton",
  component: RestaurantFinderButton,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

/**
 * The component reads only the name, and passes it through `titleCase`.
 */
const restaurant = {
  id: "123",
  name: "ARDEL'S MELBOURNE CBD",
  address: { address1: "12 Sample Street", suburb: "Melbourne", state: "VIC" },
};

export const NoLabel: Story<Props> = { args: { onPress: action("onPress") } };
export const Default: Story<Props> = { args: { ...NoLabel.args, label: "Ordered from", required: true } };
export const WithSelectedRestaurant: Story<Props> = {
  args: { ...Default.args, restaurant, onChangePress: action("onChangePress") },
};
/**
 * No restaurant is given, so the error comes with the button to find one.
 */
export const WithError: Story<Props> = { args: { ...Default.args, error: "Please select a restaurant" } };
