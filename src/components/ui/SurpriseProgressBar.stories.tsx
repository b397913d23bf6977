/*
 * Shows the progress card below its target and past it, with the gift list closed and open.
 * `notQualified` and `qualified` hold the texts and amounts for the two states, and the stories
 * add the current spend or the list. Amounts are in cents, so 3000 matches the $30 in the message.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { SurpriseGiftOption } from "./SurpriseGiftOption";
import { SurpriseProgressBar } from "./SurpriseProgressBar";

type Props = ComponentProps<typeof SurpriseProgressBar>;

/**
 * `currentCents` is left out because the two stories that use this differ in just that.
 */
const notQualified = {
  qualifyingMessage: "Spend $30 to get a free treat!",
  targetCents: 3000,
  cta: "Browse menu",
  onCtaPress: action("browse-menu-pressed"),
};
/**
 * 3500 of 3000 is about 117 percent, which the bar caps at 100. `ctaShowChevron` turns the call to
 * action from a link into a button that reports whether it is expanded.
 */
const qualified = {
  qualifyingMessage: "You got a free treat!",
  targetCents: 3000,
  currentCents: 3500,
  cta: "Choose gift",
  ctaShowChevron: true,
  onCtaPress: action("toggle-gift-list"),
};

export default {
  title: "UI/SurpriseProgressBar",
  component: SurpriseProgressBar,
  decorators: [frame("flex-1 bg-warm-white-1 p-4")],
  parameters: {
    notes:
      "Tops the order's items while a minimum-spend campaign runs; the cart's gift slot drives it. Below " +
      "the minimum the fill follows the total, and Browse menu closes the cart. Once qualified the bar " +
      "is full, and Choose gift closes and opens the list of gifts inside it, which starts open.",
  },
} satisfies Meta<Props>;

/**
 * 1500 of 3000 fills half the bar.
 */
export const NotQualified: Story<Props> = { args: { ...notQualified, currentCents: 1500 } };

/**
 * 2700 of 3000 fills 90 percent.
 */
export const NotQualifiedAlmostThere: Story<Props> = { args: { ...notQualified, currentCents: 2700 } };

export const QualifiedGiftListCollapsed: Story<Props> = { args: { ...qualified, expanded: false } };

/**
 * `expanded` only turns the chevron and sets the spoken state. The list is visible because it is
 * passed as `children`, which the closed story leaves out.
 */
export const QualifiedGiftListExpanded: Story<Props> = {
  args: {
    ...qualified,
    expanded: true,
    children: (
      <View>
        <SurpriseGiftOption name="Cheesy Garlic Mini Pita" onSelect={action("select-gift")} />
        <View className="h-px bg-warm-white-4" />
        <SurpriseGiftOption name="Zesta-Zesta Sauce Medium - 250ml" onSelect={action("select-gift")} />
      </View>
    ),
  },
};
