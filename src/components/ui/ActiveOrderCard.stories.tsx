/*
 * Catalogue entries for `ActiveOrderCard` with made-up orders, showing what its optional props
 * add: another icon, lines on when and where to collect, and the "Track" button.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ActiveOrderCard } from "./ActiveOrderCard";

type Props = ComponentProps<typeof ActiveOrderCard>;

const onTrack = action("Track pressed");

export default {
  title: "UI/ActiveOrderCard",
  component: ActiveOrderCard,
  decorators: [frame("bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

/**
 * The card joins price and date on one line: "$225.95 / 10 Sep 2025".
 */
export const Default: Story<Props> = {
  args: { title: "Delivery order #1425", price: "$225.95", date: "10 Sep 2025", onTrack },
};

/**
 * Each of the `details` becomes a line of its own and is keyed by its text, so the lines must
 * differ.
 */
export const PickupOrder: Story<Props> = {
  args: {
    title: "Pickup order #3842",
    price: "$45.90",
    date: "15 Dec 2024",
    icon: "pickupOrder",
    details: ["Pick up 15 Dec 2024 at 7:30 pm", "Southbank"],
  },
};

export const DineInOrder: Story<Props> = {
  args: { title: "Dine-in order #9271", price: "$89.50", date: "12 Nov 2024" },
};

/**
 * The button is left out simply by passing no `onTrack`.
 */
export const WithoutTrackButton: Story<Props> = {
  args: { title: "Delivery order #5678", price: "$125.00", date: "5 Jan 2025" },
};
