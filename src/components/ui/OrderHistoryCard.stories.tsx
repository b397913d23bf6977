/*
 * Sets up the catalogue's samples of a past order's card. They share one `base` of args, spread
 * first, so that a story can replace a field or take it away by passing undefined.
 */
import type { ComponentProps } from "react";
import { addressOf } from "@/catalogue/addressOf";
import burger from "@/catalogue/assets/burger.webp";
import { scrollingFrame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { OrderHistoryCard } from "./OrderHistoryCard";

type Props = ComponentProps<typeof OrderHistoryCard>;

/**
 * The price and calories are added to all three lines. None has an id, so the keys in `OrderCard`
 * differ by index alone: `undefined-0`, `undefined-1`.
 */
const items = [
  { quantity: 2, name: "Zizozorezo Classic Meal", modifiers: ["Superfood Veggie Patty", "crusty roll"] },
  { quantity: 1, name: "Pita Bread" },
  { quantity: 1, name: "Roasted Broccoli with ZESTA-Crackle" },
].map((item) => ({ ...item, price: "$27.45", calories: "4,275kJ" }));
const base = {
  imageUri: addressOf(burger),
  itemsPreview: items.map(({ name }) => name).join(", "),
  date: "14 Oct 2024",
  items,
  onReorder: action("Reorder pressed"),
};

export default {
  title: "UI/OrderHistoryCard",
  component: OrderHistoryCard,
  decorators: [scrollingFrame("flex-1 bg-warm-white-2", "p-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: base };

/**
 * The row needs `deliveryInfo`, and the link in it needs the handler, so both are given.
 */
export const WithDeliveryInfo: Story<Props> = {
  args: {
    ...base,
    deliveryInfo: { trackingUrl: "https://example.com/track/1" },
    onViewDeliveryDetails: action("View delivery details pressed"),
  },
};

export const WithoutImage: Story<Props> = { args: { ...base, imageUri: undefined, date: "10 Sep 2024" } };

export const WithoutReorder: Story<Props> = { args: { ...base, onReorder: undefined, date: "5 Aug 2024" } };

export const Reordering: Story<Props> = { args: { ...base, isReordering: true } };

/**
 * The totals stand under the lines and are seen once the card is unfolded. There, 50 points read
 * `50pts` beside `-$5.00`.
 */
export const WithZestaPoints: Story<Props> = {
  args: {
    ...base,
    date: "10 Mar 2025",
    pointsEarned: "100.95",
    pointsSpent: 50,
    zestaPoints: "$5.00",
    subtotal: "$66.40",
    total: "$41.90",
  },
};

export const ShortItemsList: Story<Props> = {
  args: {
    ...base,
    items: [{ quantity: 1, name: "Zesta Chips", price: "$6.50", calories: "1,250kJ" }],
    itemsPreview: "Zesta Chips",
    date: "1 Jul 2024",
  },
};
