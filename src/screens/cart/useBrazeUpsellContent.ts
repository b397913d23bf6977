import type { Product } from "@/stores/menu/Product";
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
  const { BrazeStore, MenuStore } = useRootStore();
  const card = BrazeStore.upsellCard;
  const offered = card?.products ?? MenuStore.menu?.upsellModal?.recommendedProducts ?? [];
  const recommendedProducts = offered.filter(
    (product) => product.isAvailable && MenuStore.canSuggest(product) && !asksAnything(product),
  );
  if (!card) return { recommendedProducts, content: MenuStore.menu?.upsellModal };

  return {
    recommendedProducts,
    content: { cta: card.cta, disclaimer: UPSELL_DISCLAIMER },
    brazeLogImpression: card.brazeLogImpression,
    brazeLogClick(plu) {
      if (card.plus.includes(plu)) card.brazeLogClick();
    },
  };
}

function asksAnything({ choices }: Product): boolean {
  return choices.some(({ required }) => required);
}
