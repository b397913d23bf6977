import type { Product } from "@/stores/menu/Product";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";

type UpsellContent = {
  /** Those that can be ordered with one tap. */
  recommendedProducts: readonly Product[];
  content?: { cta?: string | null; disclaimer?: string | null };
  /** Only a campaign counts who saw and picked what. */
  brazeLogImpression?: () => void;
  brazeLogClick?: (plu: string) => void;
};

export const UPSELL_DISCLAIMER = "You can always edit your order before you confirm";

/** What a running campaign offers before the checkout, else what the menu does. For observers. */
export function useBrazeUpsellContent(): UpsellContent {
  const stores = useRootStore();
  const card = stores.BrazeStore.upsellCard;
  const recommendedProducts = findExtras(stores);
  if (!card) return { recommendedProducts, content: stores.MenuStore.menu?.upsellModal };

  return {
    recommendedProducts,
    content: { cta: card.cta, disclaimer: UPSELL_DISCLAIMER },
    brazeLogImpression: card.brazeLogImpression,
    brazeLogClick(plu) {
      if (card.plus.includes(plu)) card.brazeLogClick();
    },
  };
}

export function findExtras(stores: RootStore): readonly Product[] {
  const { BrazeStore, MenuStore } = stores;
  const offered = BrazeStore.upsellCard?.products ?? MenuStore.menu?.upsellModal?.recommendedProducts ?? [];
  return offered.filter((product) => isExtra(product, stores));
}

/** Whether the guest can have it with one tap. */
export function isExtra(product: Product, { MenuStore }: RootStore): boolean {
  const asksAnything = product.choices.some(({ required }) => required);
  return product.isAvailable && MenuStore.canSuggest(product) && !asksAnything;
}
