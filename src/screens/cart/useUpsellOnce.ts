import { startTransition, useContext, useEffect, useState } from "react";
import { useIsScreenFocused } from "@/components/ui/useIsScreenFocused";
import { UnseenSheetContext } from "@/navigation/RouteSheet";
import { useRootStore } from "@/stores/RootStoreContext";
import { useBrazeUpsellContent } from "./useBrazeUpsellContent";

/**
 * Offers the extras once for a cart. False until the cart is to be drawn: they slide in over it before anybody has seen
 * it, and so they come first.
 */
export function useUpsellOnce(showUpsellSheet: () => void, isAtCart: boolean): boolean {
  const isOpening = useUpsell(showUpsellSheet, isAtCart);
  const isUnseen = useContext(UnseenSheetContext);
  const isInFront = useIsScreenFocused();
  const [isCartDrawn, setIsCartDrawn] = useState(!isOpening);

  useEffect(() => {
    if (isOpening || isUnseen) return;
    const draw = () => setIsCartDrawn(true);
    // Under the extras it gives way to a press on them.
    if (isInFront) draw();
    else startTransition(draw);
  }, [isInFront, isOpening, isUnseen]);

  return isCartDrawn;
}

/** What there is to offer may arrive late. It never opens over the payment. True when it is about to open. */
function useUpsell(showUpsellSheet: () => void, isAtCart: boolean): boolean {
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
