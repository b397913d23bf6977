/*
 * Shows the category heading with different names, handles and descriptions. The heading helper
 * builds the args, so a story is just its texts.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { mockProduct } from "@/catalogue/mockProduct";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ProductCategory } from "./ProductCategory";

type Props = ComponentProps<typeof ProductCategory>;

export default {
  title: "Components/ProductCategory",
  component: ProductCategory,
  decorators: [frame("flex-1 bg-warm-white-1")],
} satisfies Meta<Props>;

/**
 * ProductCategory draws nothing for a category without products, so one is enough to make the
 * heading appear.
 */
const products = [mockProduct(1, "Quarter Chicken", 11.9)];
const brazeLogImpression = action("Braze impression logged");

/**
 * The description goes in twice, and the component draws the one passed as a prop, not the one in
 * the category.
 */
const heading = (handle: string, name: string, description?: string): Story<Props> => ({
  args: { category: { handle, name, description, products, brazeLogImpression }, description },
});

export const Default = heading(
  "chicken",
  "Flame-Grilled Chicken",
  "Marinated for a day, then grilled over the flame.",
);
export const BurgersAndWraps = heading(
  "burgers-and-wraps",
  "Burgers & Wraps",
  "Our chicken, in a toasted roll or a soft wrap.",
);
export const Sides = heading("sides", "Sides & Extras", "Perfect accompaniments to complete your meal");
/**
 * With no description the paragraph is left out.
 */
export const WithoutDescription = heading("desserts", "Desserts");
export const LongName = heading(
  "sharing-platters",
  "Sharing Platters for the Whole Family",
  "Whole chickens, wings and large sides for the middle of the table, so that everybody gets a bit of everything and nobody has to choose.",
);
