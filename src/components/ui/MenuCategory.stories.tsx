/*
 * Shows a menu category in the catalogue, first as a bare header with various texts, then with
 * real content under it: a carousel of promotions, a carousel of food tiles and a grid of them.
 * The sample data stands at the top, and `drawTile` turns an entry into a tile for both the second
 * carousel and the grid. Presses on tiles and cards are only reported.
 */
import type { ComponentProps } from "react";
import burger from "@/catalogue/assets/burger.webp";
import chips from "@/catalogue/assets/chips.webp";
import { scrollingFrame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Carousel } from "./Carousel";
import { FoodTile } from "./FoodTile";
import { Grid } from "./Grid";
import { MenuCategory } from "./MenuCategory";
import { PromotionCard } from "./PromotionCard";

type Props = ComponentProps<typeof MenuCategory>;

/**
 * Spread into three stories, so a change here shows in all of them.
 */
const promotions = { title: "Promotions", linkText: "Add promo code" };
/**
 * Spread whole into `PromotionCard`, with the title as the key, so titles must differ.
 */
const offers = [
  { title: "Free regular chips Online", expiryDate: "Expires August 21", onPress: action("Redeem pressed") },
  { title: "50% off sides", expiryDate: "Expires 31 Dec 2025", onPress: action("50% off sides pressed") },
  { title: "Free delivery", expiryDate: "Expires 15 Jan 2026", onPress: action("Free delivery pressed") },
];
/**
 * Prices and calories are finished texts, not numbers.
 */
const popular = [
  { name: "1/4 Chicken & Chips", price: "$15.90", calories: "702 Cal" },
  { name: "Chicken Butterfly Burger", price: "$13.90", calories: "650 Cal" },
  { name: "Smoky Stack Burger", price: "$14.90", calories: "720 Cal" },
  { name: "Chicken Wrap", price: "$12.90", calories: "580 Cal" },
  { name: "Zesta-Zesta Chips", price: "$6.90", calories: "420 Cal" },
];
/**
 * Has no calories of its own: the grid story gives all four the same.
 */
const classics = [
  { name: "Whole Zesta-Zesta Chicken + 2 Large Sides", price: "$5.95" },
  { name: "Zizozorezo Classic Pack", price: "$5.95" },
  { name: "Zesta Mac & Cheese", price: "$8.95" },
  { name: "Mini Chicken Pita", price: "$5.95" },
];

/**
 * The picture and the handler come after the spread, so they replace any in `tile`. The name is
 * the key and also goes into the reported action, as in "Chicken Wrap pressed", so names must be
 * unique within a list.
 */
function drawTile(tile: ComponentProps<typeof FoodTile>) {
  return <FoodTile {...tile} imageSource={burger} key={tile.name} onPress={action(`${tile.name} pressed`)} />;
}

export default {
  title: "UI/MenuCategory",
  component: MenuCategory,
  argTypes: {
    title: { control: "text" },
    description: { control: "text" },
    linkText: { control: "text" },
    onLinkPress: { action: "link pressed" },
  },
  decorators: [scrollingFrame("flex-1 bg-warm-white-1", "py-4")],
} satisfies Meta<Props>;

/**
 * Title only: the description, the link and the content are all left out.
 */
export const Default: Story<Props> = { args: { title: "Burgers" } };

export const WithDescription: Story<Props> = {
  args: {
    title: "Burgers",
    description: "Flame-grilled Zesta-Zesta chicken burgers with a choice of heat levels and toppings.",
  },
};

export const WithLink: Story<Props> = { args: promotions };

export const WithDescriptionAndLink: Story<Props> = {
  args: { ...promotions, description: "Check out our latest deals and promotions." },
};

/**
 * The title is long enough to test how the heading wraps.
 */
export const LongTitle: Story<Props> = {
  args: {
    title: "Super Long Category Name That Goes On And On",
    description: "This category has a very long name to test text wrapping behavior.",
  },
};

/**
 * All three cards share one picture and one button label. Only title, expiry and handler differ.
 */
export const Promotions: Story<Props> = {
  args: {
    ...promotions,
    children: (
      <Carousel itemWidthFactor={0.9} variant="regular">
        {offers.map((offer) => (
          <PromotionCard {...offer} buttonLabel="REDEEM" imageSource={chips} key={offer.title} />
        ))}
      </Carousel>
    ),
  },
};

/**
 * Copies each entry to add the tile's `size`, which leaves `popular` itself unchanged. The grid
 * below sets no size and so gets the tile's default.
 */
export const PopularThisWeek: Story<Props> = {
  args: {
    title: "Popular this week",
    children: (
      <Carousel variant="compact">{popular.map((tile) => drawTile({ ...tile, size: "carousel" }))}</Carousel>
    ),
  },
};

/**
 * Puts the tiles in a `Grid` instead of a carousel, with a description above them.
 */
export const TheClassics: Story<Props> = {
  args: {
    title: "The Classics",
    description: "Some of the all-time greats. Fuel for one and feasts for friends.",
    children: <Grid>{classics.map((tile) => drawTile({ ...tile, calories: "2,700kJ" }))}</Grid>,
  },
};
