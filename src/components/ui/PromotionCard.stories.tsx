/*
 * Shows the promotion card in the catalogue: alone with one prop or another changed, then several
 * together in a carousel and in a scrolling list. The single-card stories draw their props from
 * one shared set and stand in one shared frame. The two group stories render cards of their own
 * and bring their own frames.
 */
import type { ComponentProps } from "react";
import fallbackPicture from "@/assets/images/promotion/promotion-card-fallback.webp";
import { frame, scrollingFrame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Carousel } from "./Carousel";
import { PromotionCard } from "./PromotionCard";

type Props = ComponentProps<typeof PromotionCard>;

/**
 * The full set of props. Stories spread it first and their own change after it, since the later
 * key wins.
 */
const base = {
  title: "50% off sides",
  description: "Enjoy half price sides with any main meal purchase.",
  expiryDate: "Expires 31 Dec 2025",
  buttonLabel: "REDEEM",
  imageSource: fallbackPicture,
  onPress: action("button-pressed"),
};
/**
 * Set on the stories and not on the default export, because the carousel and the list stand in
 * other frames.
 */
const decorators = [frame("items-center bg-warm-white-1 p-4")];

export default {
  title: "UI/PromotionCard",
  component: PromotionCard,
  argTypes: {
    title: { control: "text" },
    description: { control: "text" },
    expiryDate: { control: "text" },
    buttonLabel: { control: "text" },
  },
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: base, decorators };

/**
 * The explicit `undefined` overrides the date that comes with `base`. The description keeps the
 * text group on the card.
 */
export const WithoutExpiryDate: Story<Props> = { args: { ...base, expiryDate: undefined }, decorators };

/**
 * Where this title wraps, the texts may need more than the card's minimum height of 200, and the
 * card then grows.
 */
export const LongTitle: Story<Props> = {
  args: { ...base, title: "Buy one get one free on all flame-grilled chicken meals" },
  decorators,
};

export const ShortTitle: Story<Props> = { args: { ...base, title: "Free drink" }, decorators };

/**
 * Six characters are within the 13 that leave the button its padding, so it does not take the full
 * width.
 */
export const CustomButtonLabel: Story<Props> = { args: { ...base, buttonLabel: "Redeem" }, decorators };

/**
 * Picks its fields one by one, so that `onPress` is left out: the card draws a button only when it
 * has a handler.
 */
export const WithoutButton: Story<Props> = {
  args: { title: base.title, expiryDate: base.expiryDate, imageSource: base.imageSource },
  decorators,
};

/**
 * These cards pass no picture, so each falls back to the card's own.
 */
export const InCarousel: Story<Props> = {
  render: () => (
    <Carousel itemWidthFactor={0.9} variant="regular">
      <PromotionCard
        buttonLabel="REDEEM"
        expiryDate="Expires 31 Dec 2025"
        onPress={action("50% off sides pressed")}
        title="50% off sides"
      />
      <PromotionCard
        buttonLabel="CLAIM"
        expiryDate="Expires 15 Jan 2026"
        onPress={action("Free delivery pressed")}
        title="Free delivery"
      />
      <PromotionCard
        buttonLabel="USE NOW"
        expiryDate="Expires 28 Feb 2026"
        onPress={action("Buy 1 get 1 free pressed")}
        title="Buy 1 get 1 free"
      />
    </Carousel>
  ),
  decorators: [frame("bg-warm-white-1 py-5")],
};

/**
 * Only the middle card has a description, which shows cards with and without one side by side.
 */
export const VerticalList: Story<Props> = {
  render: () => (
    <>
      <PromotionCard
        buttonLabel="REDEEM"
        expiryDate="Expires August 21"
        onPress={action("offer-1-pressed")}
        title="Free regular chips Online"
      />
      <PromotionCard
        buttonLabel="REDEEM"
        description="Valid on all flame-grilled chicken meals"
        expiryDate="Expires September 15"
        onPress={action("offer-2-pressed")}
        title="20% off your next order"
      />
      <PromotionCard
        buttonLabel="CLAIM"
        expiryDate="Expires October 1"
        onPress={action("offer-3-pressed")}
        title="Free delivery on orders over $30"
      />
    </>
  ),
  decorators: [scrollingFrame("flex-1 bg-warm-white-1", "gap-4 p-4")],
};
