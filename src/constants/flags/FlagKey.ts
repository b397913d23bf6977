import type { InferType } from "yup";
import type { apiFlagsData } from "./apiFlagsData";
import type { mobileFlagsData } from "./mobileFlagsData";
import type { webFlagsData } from "./webFlagsData";

/** Switches that the app reads and the catalogue doesn't define. */
type UncataloguedFlagKey =
  | "account-deletion"
  | "allergen-information"
  | "build-your-own-category"
  | "communication-preferences"
  | "dietary-preferences"
  | "favourites"
  | "improved-menu-screen"
  | "improved-order-confirmation-screen"
  | "new-product-detail"
  | "new-product-size-picker"
  | "pos-auto-bundle"
  | "product-size-picker"
  | "promo-codes"
  | "purchase-alcohol"
  | "show-delivery-tracking"
  /** Lets content cards show: those of a type, a menu category or a block of the content system. */
  | `show-braze-${string}`;

/** Where a key stands in several lists, the app's own form counts first. */
type Catalogue = typeof mobileFlagsData &
  Omit<typeof webFlagsData, keyof typeof mobileFlagsData> &
  Omit<typeof apiFlagsData, keyof typeof mobileFlagsData | keyof typeof webFlagsData>;

export type FlagKey = keyof Catalogue | UncataloguedFlagKey;

/** A tile of the home screen may carry more than its schema names: where its press leads. */
type PromotionTile = NonNullable<InferType<Catalogue["order-at-table-promotions"]["schema"]>>[number] & {
  link?: string;
  buttonLinkParams?: Record<string, string>;
};

type FlagValue<Key extends FlagKey> = Key extends "order-at-table-promotions"
  ? PromotionTile[]
  : Key extends keyof Catalogue
    ? InferType<Catalogue[Key]["schema"]>
    : boolean;

/** Flags as they were delivered. Nothing checks them against the catalogue. */
export type FeatureFlags = { readonly [Key in FlagKey]?: FlagValue<Key> };
