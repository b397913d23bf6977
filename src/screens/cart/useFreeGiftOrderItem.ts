import { isFreeDeliverySentinel } from "@/constants";
import { useRootStore } from "@/stores/RootStoreContext";
import { useEligibleGiftDetails } from "./useEligibleGiftDetails";

/** The chosen gift, shaped like a line of the order for the lists that show it. */
export type FreeGiftOrderItem = {
  id: string;
  isFreeGift: true;
  quantity: 1;
  name: string;
  image: string | null;
  product: { longName: string; choices: readonly never[] };
  choices: ReadonlyMap<string, never>;
  kilojoulesValue?: number | null;
  formattedKilojoules?: string;
  totals: { formattedPrice: string };
  tags: readonly string[];
};

/** Null while no gift is chosen. For observers. */
export function useFreeGiftOrderItem(): FreeGiftOrderItem | null {
  const { CartStore, MenuStore } = useRootStore();
  const gifts = useEligibleGiftDetails(CartStore.surpriseAndDelightEligibleGiftPlus);
  const plu = CartStore.selectedGiftPlu;
  if (!plu) return null;

  const { name = plu, image = null } = gifts[plu] ?? {};
  const product = MenuStore.getProductByPartialId(plu);
  return {
    id: `sd-free-gift-${plu}`,
    isFreeGift: true,
    quantity: 1,
    name,
    image,
    product: { longName: name, choices: [] },
    choices: new Map<string, never>(),
    kilojoulesValue: product?.kilojoulesValue,
    formattedKilojoules: product?.formattedKilojoules,
    totals: { formattedPrice: "FREE" },
    tags: isFreeDeliverySentinel(plu) ? [] : ["Free gift"],
  };
}
