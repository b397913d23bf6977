import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { getSnapshot } from "mobx-state-tree";
import { StickyButtonTray } from "@/components/ui";
import { ANALYTICS_EVENTS, SHEET_ROUTES } from "@/constants";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import type { RouteParams } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import type { Offer } from "@/stores/offers/Offer";
import { useRootStore } from "@/stores/RootStoreContext";
import { isOfferWanted } from "./isOfferWanted";
import type { OfferChoice } from "./offerChoice";

type OfferFooterProps = {
  offer: Offer;
  choice: OfferChoice;
  onApplied: () => void;
  /** The order goes without it: the guest took it away, or kept a better one. */
  onDeclined: () => void;
};

/** Gives the offer to the cart, together with what was chosen for it, or takes it away again. */
export const OfferFooter = observer(function OfferFooter({
  offer,
  choice,
  onApplied,
  onDeclined,
}: OfferFooterProps) {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const stores = useRootStore();
  const { CartStore, ProductDetailsState } = stores;
  const isApplied = offer.id === CartStore.offerId;
  const { isUsingExistingItemsInCart, selectedOfferExtraPLU, selectedOfferProductPLU } = choice;
  // A meal is put together on the menu.
  const addsSomething = !offer.isMealProductOffer && !!(selectedOfferProductPLU || selectedOfferExtraPLU);

  const handlePress = useOneAtATime(async () => {
    if (isApplied) remove();
    else if (addsSomething) await addAndApply();
    else await apply();
  });

  function remove(): void {
    CartStore.removeOffer();
    onDeclined();
  }

  async function apply({ hasAdded = false } = {}): Promise<void> {
    if (!(await isOfferWanted(offer, stores))) {
      // What was added stays, at its usual price: the guest goes on to where they see it.
      (hasAdded ? onApplied : onDeclined)();
      return;
    }
    analytics.track(ANALYTICS_EVENTS.OFFER_APPLIED, { name: offer.description });
    CartStore.updateOffer(offer);
    onApplied();
  }

  async function addAndApply(): Promise<void> {
    const product = offer.productOfferChoices.find(({ id }) => id === selectedOfferProductPLU);
    // Without its details a product's choices aren't known yet. The sheet loads them.
    if (product && (product.choices.length > 0 || !product.isDetailedProduct)) {
      ProductDetailsState.viewProduct({ product });
      navigation.navigate(SHEET_ROUTES.PRODUCT_DETAIL, {
        showMealCta: false,
        onApply: () => apply({ hasAdded: true }),
      });
      return;
    }
    if (product) CartStore.addOrderItem({ product: product.id });
    else addExtra();
    await apply({ hasAdded: true });
  }

  /** The offer pays for one extra, so only one unit of the line gets it. */
  function addExtra(): void {
    const orderItem = CartStore.orderItems.find(({ id }) => id === choice.selectedProductForOfferExtraID);
    const extras = orderItem?.product?.extraChoice;
    const extra = extras?.options.find(({ plu }) => plu === selectedOfferExtraPLU);
    if (!orderItem || !extras || !extra) return;
    CartStore.separateOneUnit(orderItem);
    const held = orderItem.choices.get(extras.name)?.filter(({ quantity }) => quantity > 0) ?? [];
    CartStore.updateChoice(orderItem, extras.name, [
      ...held.map((pick) => getSnapshot(pick)),
      { option: extra.id },
    ]);
  }

  const applyLabel = addsSomething ? "Apply and add to order" : "Apply to order";
  return (
    <StickyButtonTray
      primaryDisabled={
        !isApplied && offer.isForExtras && !selectedOfferExtraPLU && !isUsingExistingItemsInCart
      }
      primaryLabel={isApplied ? "Remove offer from order" : applyLabel}
      primaryOnPress={handlePress}
      variant="light"
    />
  );
});
