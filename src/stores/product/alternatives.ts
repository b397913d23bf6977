import { getRoot } from "mobx-state-tree";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import type { ProductDetailsFields } from "./ProductDetailsFields";

type Alternative = {
  plu: string;
  label: string;
  bestValue?: boolean | null;
  product: Product;
  /** What it costs more than the cheapest. */
  extraCents: number;
};

type Alternatives = { items: Alternative[]; subtitle?: string | null; retainChoices?: boolean | null };

/** The products of one menu item group stand in for one another. */
export const alternatives = (self: ProductDetailsFields) => ({
  /** The product's group at this restaurant, if at least two of it can be had. */
  get alternatives(): Alternatives | undefined {
    const { FeatureFlagStore, MenuStore } = getRoot<RootStore>(self);
    const groups = FeatureFlagStore.getRawFlag("menu-item-groups");
    if (!Array.isArray(groups)) return undefined;

    const isCurrent = ({ plu }: { plu: string }) => plu === self.product?.plu;
    const isHere = (id: unknown) => String(id) === String(MenuStore.preferences.restaurantId);
    const group = groups.find(
      ({ enabled, options, restaurantIds }) =>
        enabled && options.some(isCurrent) && (!restaurantIds?.length || restaurantIds.some(isHere)),
    );
    const available = (group?.options ?? []).flatMap((option) => {
      const product = MenuStore.menu?.getProductByPlu(option.plu);
      return product?.isAvailable ? { ...option, product } : [];
    });
    if (!group || available.length < 2) return undefined;

    const lowest = Math.min(...available.map(({ product }) => product.prices.cents));
    return {
      items: available.map((item) => ({ ...item, extraCents: item.product.prices.cents - lowest })),
      subtitle: group.options.find(isCurrent)?.subtitle,
      retainChoices: group.retainChoices,
    };
  },
});
