import { CommonActions, type NavigationProp } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { memo } from "react";
import { View } from "react-native";
import { LinkButton } from "@/components/legacy/LinkButton";
import { LoadingSpinner } from "@/components/legacy/LoadingSpinner";
import { OfferCard, type ShownOffer } from "@/components/offers/OfferCard";
import { Carousel } from "@/components/ui/Carousel";
import { CartActionButtonSpacer } from "@/components/ui/CartActionButton";
import { DuredOrivuStatus } from "@/components/ui/DuredOrivuStatus";
import { FoodTile } from "@/components/ui/FoodTile";
import { LoadFailure } from "@/components/ui/LoadFailure";
import { MenuCategory } from "@/components/ui/MenuCategory";
import { PopularThisWeekCarousel } from "@/components/ui/PopularThisWeekCarousel";
import { PosterTile } from "@/components/ui/PosterTile";
import { SectionDivider } from "@/components/ui/SectionDivider";
import { ANALYTICS_EVENTS, NAVIGATION, resolveNavigationArgs } from "@/constants";
import { addThousandsSeparators } from "@/formatters";
import type { RouteParams } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { openUrl } from "@/services/links";
import { logger } from "@/services/logger";
import { useIsStartOver } from "@/services/splashCover";
import type { Product } from "@/stores/menu/Product";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { CateringPromotionCard, type CateringPromotionCardProps } from "./CateringPromotionCard";
import type { CategoryTile } from "./useCategoryTiles";
import type { Poster } from "./usePosters";

/** Of the window, so that the next card shows its edge. */
const OFFER_CARD_WIDTH = 0.9;

type Profile = Pick<
  NonNullable<RootStore["MemberStore"]["profile"]>,
  "displayPoints" | "displayPointsInDollars" | "pointsInDollars"
> & { balances: { points: number } };
type Navigating = { navigation: Pick<NavigationProp<RouteParams>, "navigate" | "dispatch"> };

type OffersProps = Navigating & {
  offers: readonly ShownOffer[];
  trackPromotionAnalytics: (offer: ShownOffer) => void;
  OfferStore: Pick<RootStore["OfferStore"], "view">;
};

type HomeSheetContentProps = OffersProps & {
  isSignedIn: boolean;
  memberProfile?: Profile | null;
  hasActivePromotions: boolean;
  menuCategories: readonly CategoryTile[];
  latestLimitedPromotions: readonly Poster[];
  cateringPromoTile?: CateringPromotionCardProps | null;
  viewProduct: (product: Product) => void;
};

/**
 * The sections of the home tab. One that has nothing to show is left out with its divider. Under the splash only those are
 * drawn that the resting sheet shows: a member's points with their offers, or with the categories.
 */
export const HomeSheetContent = memo(function HomeSheetContent({
  isSignedIn,
  memberProfile,
  hasActivePromotions,
  menuCategories,
  latestLimitedPromotions: posters,
  cateringPromoTile: catering,
  viewProduct,
  navigation,
  ...offers
}: HomeSheetContentProps) {
  const isStartOver = useIsStartOver();
  return (
    <View className="py-8">
      {isSignedIn && memberProfile && <Points profile={memberProfile} />}
      {hasActivePromotions && <Offers {...offers} navigation={navigation} />}
      {(isStartOver || !hasActivePromotions) && (
        <>
          <MenuWait />
          {menuCategories.length > 0 && <Categories navigation={navigation} tiles={menuCategories} />}
        </>
      )}
      {isStartOver && (
        <>
          {posters.length > 0 && <Posters navigation={navigation} posters={posters} />}
          <PopularThisWeekCarousel viewProduct={viewProduct} />
          {!!(catering?.header && catering.image && catering.link) && <Catering {...catering} />}
        </>
      )}
      <CartActionButtonSpacer />
    </View>
  );
});

const MenuWait = observer(function MenuWait() {
  const { hasFailedToLoad, loadMenu, showMenuLoading } = useRootStore().MenuStore;
  return (
    <>
      {showMenuLoading && <LoadingSpinner what="the menu" />}
      {hasFailedToLoad && <LoadFailure onRetry={loadMenu} what="the menu" />}
    </>
  );
});

const Catering = memo(function Catering(card: CateringPromotionCardProps) {
  return (
    <>
      <SectionDivider />
      <View className="container">
        <CateringPromotionCard {...card} />
      </View>
    </>
  );
});

const Points = observer(function Points({ profile }: { profile: Profile }) {
  const { hasFeatureFlags, hasWholeDollarPoints } = useRootStore().FeatureFlagStore;
  if (!hasFeatureFlags) return <LoadingSpinner what="your points" />;
  return (
    <View className="pb-5">
      {hasWholeDollarPoints ? (
        <DuredOrivuStatus
          dollarValue={profile.displayPointsInDollars}
          points={profile.displayPoints}
          variant="redemption"
        />
      ) : (
        <DuredOrivuStatus
          points={profile.balances.points}
          redemptionValue={`Redeemable for $${addThousandsSeparators(profile.pointsInDollars)}`}
        />
      )}
    </View>
  );
});

const Offers = memo(function Offers({
  offers,
  navigation,
  trackPromotionAnalytics,
  OfferStore,
}: OffersProps) {
  function viewOffer(offer: ShownOffer): void {
    trackPromotionAnalytics(offer);
    OfferStore.view(offer);
    navigation.navigate(NAVIGATION.OFFER_DETAIL, { offerId: offer.id });
  }

  return (
    <>
      <Carousel itemWidthFactor={OFFER_CARD_WIDTH} variant="regular">
        {offers.map((offer) => (
          <OfferCard key={offer.id} offer={offer} onPress={() => viewOffer(offer)} />
        ))}
      </Carousel>
      <View className="container pt-4">
        <LinkButton
          color="black"
          onPress={() => navigation.navigate(NAVIGATION.ADD_OFFER)}
          title="Add promo code"
          underline
        />
      </View>
      <SectionDivider />
    </>
  );
});

const Categories = memo(function Categories({
  tiles,
  navigation,
}: Navigating & { tiles: readonly CategoryTile[] }) {
  const { MenuStore } = useRootStore();

  function showOnMenu(name: string): void {
    MenuStore.setScrollCategory(name);
    navigation.navigate("Main", { screen: NAVIGATION.MENU_TAB });
  }

  return (
    <>
      <MenuCategory title="Find your feed">
        <Carousel variant="regular">
          {tiles.map(({ handle, name, image }) => (
            <FoodTile
              contentPosition="right"
              imageSource={image}
              key={handle}
              name={name}
              onPress={() => showOnMenu(name)}
              size="carousel"
            />
          ))}
        </Carousel>
      </MenuCategory>
      <SectionDivider />
    </>
  );
});

const Posters = memo(function Posters({ posters, navigation }: Navigating & { posters: readonly Poster[] }) {
  async function follow({ header, buttonLink, buttonLinkParams }: Poster): Promise<void> {
    analytics.track(ANALYTICS_EVENTS.PROMO_CLICKED, { name: header, location: "Home - Latest + Limited" });
    const target = buttonLink?.trim();
    if (!target) return;
    try {
      // No route has a dot or a colon in its name.
      if (/[.:]/.test(target)) await openUrl(target);
      else navigation.dispatch(CommonActions.navigate(...resolveNavigationArgs(target, buttonLinkParams)));
    } catch (error) {
      logger.error("Failed to navigate to promotion link", { error });
    }
  }

  return (
    <>
      <MenuCategory title="Latest + Limited">
        <Carousel variant="regular">
          {posters.map((poster, index) => (
            <PosterTile
              accessibilityLabel={poster.header || "Promotional offer"}
              imageSource={poster.image}
              // Two campaigns may have the same header.
              key={`${index} ${poster.id}`}
              onPress={() => follow(poster)}
            />
          ))}
        </Carousel>
      </MenuCategory>
      <SectionDivider />
    </>
  );
});
