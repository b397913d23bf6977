/*
 * Shows one row of the gift picker with a picture, with a long name and without a picture. `base`
 * supplies the variant and the handler, and the stories add the name and the image.
 */
import type { ComponentProps } from "react";
import dip from "@/catalogue/assets/dip.webp";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { SURPRISE_AND_DELIGHT_FREE_DELIVERY_TILE } from "@/constants";
import { SurpriseGiftOption } from "./SurpriseGiftOption";

type Props = ComponentProps<typeof SurpriseGiftOption>;

/**
 * `as const` keeps `variant` at the literal "product"; widened to string, it would no longer fit
 * the prop's union.
 */
const base = { variant: "product", onSelect: action("select-pressed") } as const;

export default {
  title: "UI/SurpriseGiftOption",
  component: SurpriseGiftOption,
  decorators: [frame("flex-1 bg-white p-4")],
  parameters: {
    notes:
      "A row of the gift picker: picture, name and a black Select pill. It has no description and no " +
      "selected state, since a choice turns the slot into the confirmation banner. A missing picture " +
      "shows the placeholder; the free-delivery variant draws nothing for now. The list that holds the " +
      "rows offers three at most.",
  },
} satisfies Meta<Props>;

export const ProductDefault: Story<Props> = {
  name: "Product.Default",
  args: { ...base, name: "Zesta-Zesta Sauce Mild - 250ml", image: dip },
};

/**
 * The name is long enough to need the second line, which is the last that the row allows before it
 * cuts the text.
 */
export const ProductLongName: Story<Props> = {
  name: "Product.Long name (wraps)",
  args: { ...base, name: "Zesta-Zesta Extra Hot Sauce, Limited Edition Glass Bottle, 500ml", image: dip },
};

export const ProductMissingImage: Story<Props> = {
  name: "Product.Missing image (placeholder)",
  args: { ...base, name: "Zesta-Zesta Sauce Hot - 250ml" },
};

/**
 * The variant from `base` is still "product", so the row is drawn. With "freeDelivery" the
 * component would return null and the story would be empty.
 */
export const SentinelFreeDelivery: Story<Props> = {
  name: "Sentinel / Free Delivery row (image null → placeholder)",
  args: { ...base, name: SURPRISE_AND_DELIGHT_FREE_DELIVERY_TILE.name, image: null },
};
