import { useEffect } from "react";
import { useRootStore } from "@/stores/RootStoreContext";
import { useBrazeUpsellContent } from "./useBrazeUpsellContent";

/** What there is to offer may arrive late. It never opens over the payment. True when it is about to open. */
export function useUpsellOnce(showUpsellSheet: () => void, isAtCart: boolean): boolean {
  const { BrazeStore, CartStore, DietaryPreferencesStore, MenuStore } = useRootStore();
  const hasOffer = useBrazeUpsellContent().recommendedProducts.length > 0;
  const isDue =
    isAtCart &&
    !CartStore.upsellModalShown &&
    DietaryPreferencesStore.dietaryPreferencesList.length === 0 &&
    !!(MenuStore.menu?.upsellModal || BrazeStore.upsellCard) &&
    !CartStore.isEmpty;

  useEffect(() => {
    if (!isDue) return;
    // With all of it sold out, the sheet would only flash up and close itself.
    if (hasOffer) showUpsellSheet();
    CartStore.updateUpsellModalShown();
  }, [isDue, hasOffer, CartStore, showUpsellSheet]);

  return isDue && hasOffer;
}
