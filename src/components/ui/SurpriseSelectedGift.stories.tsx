/*
 * Shows the chosen gift as a confirmation banner and as a row in the order, the latter also with a
 * long name and without a picture. The row stories spread `product` for the variant, the remove
 * handler and the test id.
 */
import type { ComponentProps } from "react";
import dip from "@/catalogue/assets/dip.webp";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { SURPRISE_AND_DELIGHT_FREE_DELIVERY_TILE } from "@/constants";
import { SurpriseSelectedGift } from "./SurpriseSelectedGift";

type Props = ComponentProps<typeof SurpriseSelectedGift>;

/**
 * `as const` holds `variant` to its literal, as the prop's union requires.
 */
const product = {
  variant: "product",
  onRemove: action("remove-pressed"),
  testID: "surprise-selected-gift",
} as const;

export default {
  title: "UI/SurpriseSelectedGift",
  component: SurpriseSelectedGift,
  decorators: [frame("flex-1 bg-white p-4")],
  parameters: {
    notes:
      "The product variant is the gift's row at the top of the order, whose bin clears the choice. The " +
      "banner confirms in the slot that a gift is chosen. freeDelivery is reserved and draws nothing.",
  },
} satisfies Meta<Props>;

/**
 * Doesn't build on `product`, since the banner has no remove button. The name is only heard, in
 * the accessibility label.
 */
export const Banner: Story<Props> = {
  args: { variant: "banner", name: "Cheesy Garlic Mini Pita", testID: "surprise-selected-gift-banner" },
};

export const ProductDefault: Story<Props> = {
  args: { ...product, name: "ZESTA-ZESTA Sauce Hot - 250ml", description: "Mild", image: dip },
};

/**
 * The name may take two lines and the description one, so the two are cut at different points.
 */
export const ProductLongName: Story<Props> = {
  args: {
    ...product,
    name: "Zesta-Zesta Extra Hot Sauce, Limited Edition Glass Bottle, 500ml",
    description: "Chicken Breast · Crusty Roll · Mild",
    image: dip,
  },
};

/**
 * No `image` is given, which leaves the thumbnail without a source.
 */
export const ProductMissingImage: Story<Props> = {
  args: { ...product, name: "Mystery ZESTA-ZESTA Snack", description: "Surprise treat" },
};

/**
 * The tile is spread last, so its fields win over those of `product`. It also brings the required
 * name, which `product` lacks.
 */
export const SentinelFreeDelivery: Story<Props> = {
  args: { ...product, ...SURPRISE_AND_DELIGHT_FREE_DELIVERY_TILE },
};
