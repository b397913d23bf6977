/*
 * Connects the promotion in the menu store to `PromotionPage` and decides when the modal has to
 * go. Both answers are tracked and stored as a dismissal; declining then closes the modal, while
 * adding opens the product sheet over it. An effect also closes it when the product disappears
 * from the menu.
 */
import { useFocusEffect } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useCallback, useEffect } from "react";
import { ANALYTICS_EVENTS, MENU_PROMOTION_DISMISSED_KEY } from "@/constants";
import { closeOwnRoute } from "@/navigation/closeOwnRoute";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { useLocalStorage } from "@/services/useLocalStorage";
import { useRootStore } from "@/stores/RootStoreContext";
import { createDismissal, type PromotionDismissal } from "./PromotionDismissal";
import { PromotionPage } from "./PromotionPage";

type PromotionEvent = `PROMOTION_${"VIEWED" | "CLICKED" | "APPLIED" | "DISMISSED"}`;

/** Offers the menu's promoted product to a guest who can't decide. Either answer keeps it away for the day. */
export const MenuPromotionModal = observer(function MenuPromotionModal({
  navigation,
}: ScreenProps<"MenuPromotionModal">) {
  const { MenuStore, ProductDetailsState } = useRootStore();
  const [dismissal, setDismissal] = useLocalStorage<PromotionDismissal>(MENU_PROMOTION_DISMISSED_KEY);
  const promotion = MenuStore.menu?.menuPromotion;
  const product = MenuStore.promotedProduct;
  // A stored dismissal doesn't close the modal while a product is open in `ProductDetailsState`,
  // so the modal can stay beneath the product sheet.
  const isOver = !product || (!!dismissal?.dismissed && !ProductDetailsState.product);

  // The name is read from the store at the time of the call. The callback therefore stays the same
  // when the menu updates, and the focus effect doesn't count another view.
  const report = useCallback(
    (event: PromotionEvent) =>
      analytics.track(ANALYTICS_EVENTS[event], {
        name: MenuStore.menu?.menuPromotion?.name,
        location: "Menu Promotion Modal",
      }),
    [MenuStore],
  );

  // `void` keeps the tracker's result from being returned, since a focus effect's return value is
  // taken for its cleanup.
  useFocusEffect(useCallback(() => void report("PROMOTION_VIEWED"), [report]));
  // Navigation is a side effect, so it waits until the render is done.
  useEffect(() => {
    if (isOver) closeOwnRoute(navigation);
  }, [isOver, navigation]);

  // Has to stay below the hooks, which must run in the same order on every render.
  if (!promotion || !product) return null;

  const handleDecline = () => {
    report("PROMOTION_DISMISSED");
    setDismissal(createDismissal());
    closeOwnRoute(navigation);
  };

  const handleAdd = () => {
    report("PROMOTION_CLICKED");
    report("PROMOTION_APPLIED");
    // Comes before `setDismissal`: a dismissal stored with no product open would make `isOver`
    // true and close the modal.
    ProductDetailsState.viewProduct({ product });
    setDismissal(createDismissal());
    navigation.navigate("ProductDetailSheet");
  };

  return (
    <PromotionPage onAdd={handleAdd} onDecline={handleDecline} product={product} promotion={promotion} />
  );
});
