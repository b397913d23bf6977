import { isFreeDeliverySentinel, SURPRISE_AND_DELIGHT_FREE_DELIVERY_TILE } from "@/constants";
import { useRootStore } from "@/stores/RootStoreContext";

export type GiftDetails = { plu: string; name: string; description: string | null; image: string | null };

/** By their PLUs, which also name the gifts that the menu lacks. For observers. */
export function useEligibleGiftDetails(plus: readonly string[] = []): Record<string, GiftDetails> {
  const { MenuStore } = useRootStore();

  function describe(plu: string): GiftDetails {
    if (isFreeDeliverySentinel(plu)) return { plu, ...SURPRISE_AND_DELIGHT_FREE_DELIVERY_TILE, image: null };
    const product = MenuStore.getProductByPartialId(plu);
    return {
      plu,
      name: product?.name || plu,
      description: product?.description || null,
      image: product?.image || null,
    };
  }

  return Object.fromEntries(plus.map((plu) => [plu, describe(plu)]));
}
