/*
 * Catalogue entries for the head of the product sheet, on black because its texts are white. Both
 * stories share one product and differ in whether the description has a toggle and how it starts.
 */
import type { ComponentProps } from "react";
import halfChicken from "@/catalogue/assets/halfChicken.webp";
import { scrollingFrame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { ProductDetails } from "./ProductDetails";

type Props = ComponentProps<typeof ProductDetails>;

export default {
  title: "UI/ProductDetails",
  component: ProductDetails,
  argTypes: {
    name: { control: "text" },
    price: { control: "text" },
    calories: { control: "text" },
    disclaimer: { control: "text" },
    description: { control: "text" },
    imageSource: { control: false },
    earnPoints: { control: "number" },
    isExpandable: { control: "boolean" },
    defaultExpanded: { control: "boolean" },
  },
  decorators: [scrollingFrame("flex-1 bg-black")],
} satisfies Meta<Props>;

/**
 * Has all the optional texts, a picture and points, so the price line, the disclaimer and the
 * badge are all drawn. The description is long enough to be worth cutting.
 */
const chicken: Props = {
  name: "Whole Zesta-Zesta Chicken",
  price: "$23.90",
  calories: "2,990kJ",
  disclaimer:
    "Price and kJ are based on the chicken alone. The kJ follow the protein and style you choose. The average adult daily energy intake is 8,700kJ.",
  description:
    "Our whole chicken is marinated for 24 hours. Then it meets the flame. We baste it in the heat of your choice. It comes cut into quarters. Sharing is up to you.",
  imageSource: halfChicken,
  earnPoints: 15,
};

export const Default: Story<Props> = { args: { ...chicken, isExpandable: true, defaultExpanded: false } };
/**
 * Starts unfolded because there is no toggle: a description that started folded would stay cut at
 * two lines.
 */
export const NotExpandable: Story<Props> = {
  args: { ...chicken, isExpandable: false, defaultExpanded: true },
};
