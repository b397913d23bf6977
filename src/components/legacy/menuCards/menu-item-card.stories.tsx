/*
 * Shows one menu item card in a range of states, from an empty cart to a product that isn't
 * available. `base` holds a complete set of props and `card` lays a story's few changes over it,
 * so a story names just what sets it apart. The decorator puts the card in a padded frame.
 */
import { addressOf } from "@/catalogue/addressOf";
import burger from "@/catalogue/assets/burger.webp";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ImprovedMenuItemCard } from "./ImprovedMenuItemCard";
import type { MenuItemCardProps as Props } from "./MenuItemCardBase";

export default {
  title: "Components/MenuItemCard",
  component: ImprovedMenuItemCard,
  decorators: [frame("flex-1 bg-warm-white-1 p-4")],
} satisfies Meta<Props>;

/**
 * Has to satisfy the whole of `Props`, as `card` may be called with no changes. An edit here
 * reaches each story that doesn't set the same prop itself.
 */
const base: Props = {
  title: "Zesta-Zesta Chicken Burger",
  image: addressOf(burger),
  formattedPrice: "$14.50",
  formattedKilojoules: "2,400kJ",
  formattedDietaryPreferencesList: ["Gluten Free Option", "Contains Nuts"],
  hasVariablePrice: false,
  quantityInCart: 0,
  hideCartInfo: false,
  plu: "PLU123",
  productCategory: { name: "Burgers" },
  isAvailable: true,
  isEligibleForDeliveryDiscount: false,
  isDiscountApplied: false,
  isFullWidth: false,
  tall: false,
  onPress: action("Product pressed"),
};

/**
 * The changes are spread last, so they win. The copy is shallow: a changed list replaces the one
 * in `base` whole, it isn't merged with it.
 */
const card = (changes?: Partial<Props>): Story<Props> => ({ args: { ...base, ...changes } });

export const Default = card();
export const ComplexState = card({
  tall: true,
  quantityInCart: 3,
  isEligibleForDeliveryDiscount: true,
  hasVariablePrice: true,
});
export const FullWidth = card({ isFullWidth: true });
export const HideCartInfo = card({ hideCartInfo: true });
export const LongProductName = card({
  title: "Extra Long Zesta-Zesta Chicken Burger with All the Toppings and More Delicious Extras",
});
export const ManyDietaryTags = card({
  formattedDietaryPreferencesList: [
    "Vegetarian",
    "Vegan Option",
    "Gluten Free Option",
    "Contains Nuts",
    "Contains Dairy",
    "Halal",
  ],
});
/**
 * The key must be there with `undefined`, which the spread copies over the image in `base`.
 * Without the key the burger would stay.
 */
export const MissingImage = card({ image: undefined });
export const NoDietaryTags = card({ formattedDietaryPreferencesList: [] });
export const NoKilojoules = card({ formattedKilojoules: undefined });
export const ShortVariant = card({ tall: false });
export const TallVariant = card({ tall: true });
export const Unavailable = card({ isAvailable: false });
export const VariablePricing = card({ hasVariablePrice: true, formattedPrice: "$12.90" });
export const WithCartQuantity = card({ quantityInCart: 2 });
export const WithDeliveryDiscount = card({ isEligibleForDeliveryDiscount: true });
export const WithDiscountApplied = card({
  quantityInCart: 1,
  isEligibleForDeliveryDiscount: true,
  isDiscountApplied: true,
});
