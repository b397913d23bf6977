/*
 * Feeds the category list fixed mock products and sends its callbacks to catalogue actions.
 * Loading takes over the args of Default, so Default has to be defined first.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { mockProduct } from "@/catalogue/mockProduct";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ProductCategoryList } from "./ProductCategoryList";

type Props = ComponentProps<typeof ProductCategoryList>;

export default {
  title: "Components/ProductCategoryList",
  component: ProductCategoryList,
  decorators: [frame("flex-1 bg-warm-white-1")],
} satisfies Meta<Props>;

/**
 * The ids run from 1 to 16 without a repeat, as the list builds its keys from id and name.
 * Desserts has no description, which shows a section without that text.
 */
const categories: Props["categories"] = [
  {
    handle: "chicken",
    name: "Flame-Grilled Chicken",
    description: "Marinated for a day, then grilled over the flame in the basting of your choice.",
    products: [
      mockProduct(1, "Quarter Chicken", 11.9),
      mockProduct(2, "Half Chicken", 18.9),
      mockProduct(3, "Whole Chicken", 32.9),
      mockProduct(4, "Chicken Breast Fillet", 12.9),
    ],
  },
  {
    handle: "burgers-and-wraps",
    name: "Burgers & Wraps",
    description: "Our chicken, in a toasted roll or a soft wrap.",
    products: [
      mockProduct(5, "Zesta-Zesta Chicken Burger", 12.9),
      mockProduct(6, "Flame-Grilled Chicken Wrap", 13.5),
      mockProduct(7, "Sunset Burger", 14.9),
      mockProduct(8, "Veggie Burger", 11.9),
    ],
  },
  {
    handle: "sides",
    name: "Sides & Extras",
    description: "Something to go with it.",
    products: [
      mockProduct(9, "Zesta-Zesta Chips", 6.9),
      mockProduct(10, "Spicy Rice", 5.9),
      mockProduct(11, "Coleslaw", 4.9),
      mockProduct(12, "Corn on the Cob", 4.9),
      mockProduct(13, "Garlic Bread", 5.5),
      mockProduct(14, "Garden Salad", 7.9),
    ],
  },
  {
    handle: "desserts",
    name: "Desserts",
    products: [mockProduct(15, "Chocolate Cake", 7.9), mockProduct(16, "Custard Tart", 3.9)],
  },
];

export const Default: Story<Props> = {
  args: {
    isLoading: false,
    categories,
    // Passes on just the name, not the whole product.
    viewProduct: ({ name }) => action("Viewing product:")(name),
    isDelivery: false,
    isDeliveryDiscountActive: false,
    // visibleCategory is undefined when nothing in the list counts as visible, hence the optional
    // chaining.
    onTopVisibleChanged: ({ visibleCategory }) => action("Visible category:")(visibleCategory?.name),
    hasVerifiedAge: true,
  },
};

/**
 * isLoading alone makes the list draw its loading view; the empty categories match a menu that
 * hasn't arrived.
 */
export const Loading: Story<Props> = { args: { ...Default.args, isLoading: true, categories: [] } };
