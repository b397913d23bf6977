import { startTransition, useContext, useEffect, useState } from "react";
import { useOnlyInFront } from "@/components/ui/useOnlyInFront";
import { UnseenSheetContext } from "@/navigation/RouteSheet";
import { useRootStore } from "@/stores/RootStoreContext";
import { findExtras } from "./useBrazeUpsellContent";

/**
 * Offers the extras once for a cart. False until the cart is to be drawn: they slide in over it before anybody has seen
 * it, and so they come first.
 */
export function useUpsellOnce(showUpsellSheet: () => void, isAtCart: boolean): boolean {
  const isOpening = useUpsell(showUpsellSheet, isAtCart);
  const isUnseen = useContext(UnseenSheetContext);
  const [isCartDrawn, setIsCartDrawn] = useState(!isOpening);
  const isInFront = useOnlyInFront(!isCartDrawn);

  useEffect(() => {
    if (isCartDrawn || isOpening || isUnseen) return;
    const draw = () => setIsCartDrawn(true);
    // Under the extras it gives way to a press on them.
    if (isInFront) draw();
    else startTransition(draw);
  }, [isCartDrawn, isInFront, isOpening, isUnseen]);

  return isCartDrawn;
}

/** What there is to offer may arrive late. It never opens over the payment. True when it is about to open. */
function useUpsell(showUpsellSheet: () => void, isAtCart: boolean): boolean {
  const stores = useRootStore();
  const { BrazeStore, CartStore, DietaryPreferencesStore, MenuStore } = stores;
  const isDue =
    isAtCart &&
    !CartStore.upsellModalShown &&
    DietaryPreferencesStore.dietaryPreferencesList.length === 0 &&
    !!(MenuStore.menu?.upsellModal || BrazeStore.upsellCard) &&
    !CartStore.isEmpty;
  const isOpening = isDue && findExtras(stores).length > 0;

  useEffect(() => {
    if (!isDue) return;
    // With all of it sold out, the sheet would only flash up and close itself.
    if (isOpening) showUpsellSheet();
    CartStore.updateUpsellModalShown();
  }, [isDue, isOpening, CartStore, showUpsellSheet]);

  return isOpening;
}
