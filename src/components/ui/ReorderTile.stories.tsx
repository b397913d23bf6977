/*
 * Shows the reorder tile in the catalogue, on a gradient that darkens towards the tile because its
 * texts are light. A small helper builds most stories from the values that differ between them.
 */
import { LinearGradient } from "expo-linear-gradient";
import type { ComponentProps } from "react";
import burger from "@/catalogue/assets/burger.webp";
import halfChicken from "@/catalogue/assets/halfChicken.webp";
import type { Meta, Story } from "@/catalogue/story";
import { ReorderTile } from "./ReorderTile";

type Props = ComponentProps<typeof ReorderTile>;

export default {
  title: "UI/ReorderTile",
  component: ReorderTile,
  argTypes: {
    productName: { control: "text", description: "Product name" },
    additionalItems: { control: "number", description: "Number of additional items in the order" },
    timestamp: { control: "text", description: "Relative timestamp" },
    loading: { control: "boolean", description: "The order is on its way into the cart" },
    onPress: { action: "tile-pressed", description: "Callback when tile is pressed" },
    imageSource: { control: false, description: "Product image source" },
  },
  decorators: [
    (Story) => (
      <LinearGradient
        colors={["rgba(0,0,0,0)", "#000000"]}
        style={{ height: 160, justifyContent: "flex-end", padding: 20 }}
      >
        <Story />
      </LinearGradient>
    ),
  ],
} satisfies Meta<Props>;

/**
 * Without a fourth argument the picture is the half chicken.
 */
const tile = (
  productName: string,
  additionalItems: number,
  timestamp: string,
  imageSource = halfChicken,
): Story<Props> => ({
  args: { imageSource, productName, additionalItems, timestamp },
});

/**
 * The dots belong to the name passed in; the tile has not cut it.
 */
export const Default = tile("Half Chicken with two regu...", 2, "2 weeks ago");
/**
 * With 0 additional items the tile leaves out the " + 2 more" kind of ending.
 */
export const SingleItem = tile("Classic Burger", 0, "3 days ago", burger);
export const RecentOrder = tile("Quarter Chicken + Chips", 1, "Yesterday");
/**
 * Reuses the args of RecentOrder, so it has to stay below it.
 */
export const Loading: Story<Props> = { args: { ...RecentOrder.args, loading: true } };
/**
 * The name and its " + 3 more" share one text of two lines at most, so a long name can push the
 * ending out.
 */
export const LongName = tile(
  "Whole Chicken with Extra Hot Basting and Two Large Side Dishes",
  3,
  "1 month ago",
);
