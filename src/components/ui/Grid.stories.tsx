/*
 * Shows food tiles laid out by the grid, once with every product available and once with one that
 * is not. Both stories build their tiles through one helper and share the last two products, so
 * only the first two differ.
 */
import type { ComponentProps } from "react";
import burger from "@/catalogue/assets/burger.webp";
import { scrollingFrame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { FoodTile } from "./FoodTile";
import { Grid } from "./Grid";

type Props = ComponentProps<typeof Grid>;
type Product = { name: string; price: string; isAvailable?: boolean };

export default {
  title: "UI/Grid",
  component: Grid,
  decorators: [scrollingFrame("bg-warm-white-1", "py-4")],
} satisfies Meta<Props>;

const secondRow = [
  { name: "Zesta Mac & Cheese", price: "$8.95" },
  { name: "Mini Chicken Pita", price: "$5.95" },
];

export const Default: Story<Props> = {
  args: {
    children: tiles([
      { name: "Whole Zesta-Zesta Chicken + 2 Large Sides", price: "$5.95" },
      { name: "Zizozorezo Classic Pack", price: "$5.95" },
      ...secondRow,
    ]),
  },
};
export const WithUnavailable: Story<Props> = {
  args: {
    children: tiles([
      { name: "Whole Zesta-Zesta Chicken", price: "$5.95" },
      { name: "Unavailable Item", price: "$5.95", isAvailable: false },
      ...secondRow,
    ]),
  },
};

/**
 * The name doubles as the React key, so names within one list must differ. The product is spread
 * last and would win over the props before it.
 */
function tiles(products: Product[]) {
  // Index 0 logs "Tile 1 pressed".
  return products.map((product, index) => (
    <FoodTile
      calories="2,700kJ"
      imageSource={burger}
      key={product.name}
      onPress={action(`Tile ${index + 1} pressed`)}
      {...product}
    />
  ));
}
