import type { FeatureFlags } from "@/constants/flags/FlagKey";
import { kilojoulesFormatter } from "@/formatters";
import type { Product } from "@/stores/menu/Product";

/** Products that are alternatives of one another, as the flag "menu-item-groups" lists them. */
export type MenuItemGroup = NonNullable<FeatureFlags["menu-item-groups"]>[number];

/** Stands for all members of a group: it looks like the cheapest, and opens the usual one. */
export type GroupTile = Pick<
  Product,
  | "id"
  | "plu"
  | "name"
  | "groupName"
  | "image"
  | "prices"
  | "kilojoules"
  | "formattedKilojoules"
  | "isAvailable"
  | "isAnySizeAvailable"
  | "hasVariablePrice"
  | "formattedDietaryPreferencesList"
  | "productCategory"
  | "isEligibleForDeliveryDiscount"
  | "hasOtherSizeEligibleForDeliveryDiscount"
> & { multiOptionGroup: MenuItemGroup; sourceProduct: Product };

export type MenuItem = Product | GroupTile;

/** A category's products with one tile for each group, in the place of its first member. */
export function groupMenuItems(
  products: readonly Product[],
  groups: readonly MenuItemGroup[],
): readonly MenuItem[] {
  const productsByPlu = new Map(products.map((product) => [product.plu, product]));
  const grouped = new Set<Product>();
  const tiles = new Map<Product | undefined, GroupTile>();

  for (const group of groups) {
    const members = group.options.flatMap(({ plu }) => productsByPlu.get(plu) ?? []);
    const tile = createGroupTile(group, members);
    if (!tile) continue;
    const first = products.find((product) => members.includes(product));
    tiles.set(first, tile);
    for (const member of members) grouped.add(member);
  }

  if (grouped.size === 0) return products;
  return products.flatMap<MenuItem>((product) => tiles.get(product) ?? (grouped.has(product) ? [] : product));
}

/** What a press on the item's tile opens. */
export function getSourceProduct(item: MenuItem): Product {
  return "sourceProduct" in item ? item.sourceProduct : item;
}

function createGroupTile(group: MenuItemGroup, members: readonly Product[]): GroupTile | undefined {
  const available = members.filter(({ isAvailable }) => isAvailable);
  const pool = available.length > 0 ? available : members;
  const defaultOption = group.options.find(({ isDefault }) => isDefault) ?? group.options[0];
  const sourceProduct = pool.find(({ plu }) => plu === defaultOption?.plu) ?? pool[0];
  if (!sourceProduct) return undefined;

  const cheapest = pool.reduce((one, other) => (other.prices.cents < one.prices.cents ? other : one));
  // Not `kilojoules`, which would show on this tile while a flag hides it on all others.
  const energies = pool.flatMap(({ kilojoulesValue }) => kilojoulesValue ?? []);
  const kilojoules = energies.length > 0 ? Math.min(...energies) : null;
  return {
    id: sourceProduct.id,
    plu: sourceProduct.plu,
    name: cheapest.name,
    groupName: cheapest.groupName,
    image: cheapest.image,
    prices: cheapest.prices,
    formattedDietaryPreferencesList: cheapest.formattedDietaryPreferencesList,
    productCategory: cheapest.productCategory,
    isEligibleForDeliveryDiscount: cheapest.isEligibleForDeliveryDiscount,
    kilojoules,
    formattedKilojoules: kilojoules ? kilojoulesFormatter(kilojoules) : undefined,
    hasVariablePrice: true,
    isAvailable: available.length > 0,
    isAnySizeAvailable: available.length > 0,
    hasOtherSizeEligibleForDeliveryDiscount: false,
    multiOptionGroup: group,
    sourceProduct,
  };
}
