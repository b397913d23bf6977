import type BottomSheet from "@gorhom/bottom-sheet";
import { BottomSheetScrollView } from "@gorhom/bottom-sheet";
import { observer } from "mobx-react-lite";
import { memo, type ReactNode, useCallback, useMemo, useRef } from "react";
import type { ShownOffer } from "@/components/offers/OfferCard";
import { CartActionButton, useCartButtonSpace } from "@/components/ui/CartActionButton";
import { Sheet } from "@/components/ui/Sheet";
import { ANALYTICS_EVENTS, ORDER_PICKER_COMPACT, SHEET_ROUTES } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { useIsUnderSplash } from "@/services/splashCover";
import { useFeature } from "@/stores/flags/useFeature";
import type { Product } from "@/stores/menu/Product";
import { useRootStore } from "@/stores/RootStoreContext";
import { HeroBackdrop } from "./HeroBackdrop";
import { HomeContext } from "./HomeContext";
import { HomeSheetContent } from "./HomeSheetContent";
import { useCategoryTiles } from "./useCategoryTiles";
import { useHomeSnapPoints } from "./useHomeSnapPoints";
import { usePosters } from "./usePosters";

type Navigating = Pick<ScreenProps<"Home">, "navigation">;

/** All that the home tab shows: its sections, on a sheet over the hero. */
export const HomeSheet = observer(function HomeSheet({ navigation }: Navigating) {
  const bottomSheetRef = useRef<BottomSheet>(null);
  const home = useMemo(() => ({ bottomSheetRef }), []);
  const snapPoints = useHomeSnapPoints({
    hasRecentOrders: useRootStore().PastOrdersStore.hasPicturedOrders,
    footerHeight: useCartButtonSpace(),
  });

  return (
    <>
      <HomeContext value={home}>
        <Sheet
          animateOnMount={false}
          backdropComponent={HeroBackdrop}
          enableDynamicSizing={false}
          index={0}
          ref={bottomSheetRef}
          snapPoints={snapPoints}
          topInset={ORDER_PICKER_COMPACT}
        >
          <ScrollingSections navigation={navigation} />
        </Sheet>
      </HomeContext>
      <CartActionButton />
    </>
  );
});

const ScrollingSections = memo(function ScrollingSections({ navigation }: Navigating) {
  return (
    <BottomSheetScrollView showsVerticalScrollIndicator={false}>
      <OnceOffersAreKnown>
        <HomeSections navigation={navigation} />
      </OnceOffersAreKnown>
    </BottomSheetScrollView>
  );
});

/** The splash waits for a member's offers, which come last: until then, each answer would draw the sections again. */
const OnceOffersAreKnown = observer(function OnceOffersAreKnown({ children }: { children: ReactNode }) {
  const { OfferStore } = useRootStore();
  return useIsUnderSplash() && OfferStore.ownOffersStatus === "unknown" ? null : children;
});

/** What arrives for one of them draws neither the sheet nor the others again. */
const HomeSections = observer(function HomeSections({ navigation }: Navigating) {
  const { MemberStore, OfferStore, ProductDetailsState } = useRootStore();
  const categoryTiles = useCategoryTiles();
  const posters = usePosters();
  const offers = OfferStore.allOffers;
  const cateringPromoTiles = useFeature("catering-promo-tile") || [];

  const viewProduct = useCallback(
    (product: Product) => {
      analytics.track(ANALYTICS_EVENTS.POPULAR_ITEM_CLICKED, {
        product_id: product.plu,
        name: product.name,
        category: product.productCategory?.name,
      });
      ProductDetailsState.viewProduct({ product });
      navigation.navigate(SHEET_ROUTES.PRODUCT_DETAIL, { showMealCta: true });
    },
    [ProductDetailsState, navigation],
  );

  return (
    <HomeSheetContent
      cateringPromoTile={cateringPromoTiles[0]}
      hasActivePromotions={offers.length > 0}
      isSignedIn={MemberStore.isSignedIn}
      latestLimitedPromotions={posters}
      memberProfile={MemberStore.profile}
      menuCategories={categoryTiles}
      navigation={navigation}
      OfferStore={OfferStore}
      offers={offers}
      trackPromotionAnalytics={trackPromotionAnalytics}
      viewProduct={viewProduct}
    />
  );
});

function trackPromotionAnalytics({ id, name, description }: ShownOffer): void {
  analytics.track(ANALYTICS_EVENTS.PROMOTION_CLICKED, { name, description, id });
}
