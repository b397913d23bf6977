import { isTabRoute, MENU_PROMOTION_DISMISSED_KEY } from "@/constants";
import { useTimeout } from "@/hooks/useTimeout";
import { navigationService } from "@/navigation/navigationService";
import { localStorage } from "@/services/localStorage";
import { logger } from "@/services/logger";
import { useRootStore } from "@/stores/RootStoreContext";
import { isDismissalInForce, type PromotionDismissal } from "../menuPromotion/PromotionDismissal";

export const PROMO_MODAL_DELAY = 30_000;

/** Suggests the menu's promoted product to a guest who has had the menu for a while and chosen nothing. */
export function usePromotionTrigger(): void {
  const { CartStore, GroupOrderStore, MenuStore, OrderingContextStore, ProductDetailsState } = useRootStore();

  async function triggerModal(): Promise<void> {
    const isUndecided = !ProductDetailsState.product && CartStore.isEmpty && !GroupOrderStore.isInGroup;
    if (!MenuStore.promotedProduct || !OrderingContextStore.orderType || !isUndecided) return;
    if (isDismissalInForce(await localStorage.getItem<PromotionDismissal>(MENU_PROMOTION_DISMISSED_KEY)))
      return;
    // The modal would close itself at the sight of an earlier day's dismissal.
    await localStorage.setItem(MENU_PROMOTION_DISMISSED_KEY, null);
    // It would close every sheet, and with it the answers to a quiz, or lie over a form such as the sign-in. Over another
    // tab it may open.
    if (isTabRoute(navigationService.getCurrentRoute())) navigationService.navigate("MenuPromotionModal");
  }

  useTimeout(
    () => triggerModal().catch((error) => logger.warn("Menu promotion skipped", { error })),
    PROMO_MODAL_DELAY,
    MenuStore.loading,
  );
}
