/*
 * Shows a restaurant finder row in the catalogue: open, closed, and with nothing but the required
 * props.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { RestaurantListItemCard } from "./RestaurantListItemCard";

type Props = ComponentProps<typeof RestaurantListItemCard>;

export default {
  title: "UI/RestaurantListItemCard",
  component: RestaurantListItemCard,
  decorators: [frame("flex-1 bg-warm-white-2")],
} satisfies Meta<Props>;

/**
 * Delivery is unavailable, so that both the tick and the cross are seen.
 */
const southbank = {
  name: "Southbank",
  address: "3 Southgate Ave, Southbank VIC 3006",
  distance: "1.2 km",
  statusMessage: "Open until 10:00pm",
  orderTypes: [
    { label: "Pick up", available: true },
    { label: "Dine in", available: true },
    { label: "Delivery", available: false },
  ],
  onPress: action("onPress"),
};

export const Open: Story<Props> = { args: southbank };
/**
 * `isOpen` changes the colours and the marker, but not the message, which has to be changed with
 * it.
 */
export const Closed: Story<Props> = {
  args: { ...southbank, isOpen: false, statusMessage: "Closed, opens at 11:00am" },
};
/**
 * `isOpen` is left to its default, so the row looks open.
 */
export const NameAndAddress: Story<Props> = {
  args: { name: southbank.name, address: southbank.address, onPress: southbank.onPress },
};
