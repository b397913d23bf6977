import type { InferType } from "yup";
import type { catalogue } from "./catalogue";

type Catalogue = typeof catalogue;

/** The last kind lets content cards show: those of a type, a menu category or a block of the content system. */
export type FlagKey = keyof Catalogue | `show-braze-${string}`;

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

/** Flags as they were delivered. */
export type FeatureFlags = { readonly [Key in FlagKey]?: FlagValue<Key> };
