/*
 * Lays out the tab of a signed-in member: barcode, points, wallet download, offers and the way to
 * claim missing points. The outer component decides by flags and device which optional sections
 * appear. MemberCard, Points and Offers are observers of their own, so a change in the offers,
 * say, redraws that part without the rest. Navigation is handed down to the parts that open other
 * screens, and an opened offer travels through OfferStore.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { LoadingSpinner } from "@/components/legacy/LoadingSpinner";
import { Spinner } from "@/components/legacy/Spinner";
import { OfferCard } from "@/components/offers/OfferCard";
import { OffersLoadFailure } from "@/components/offers/OffersLoadFailure";
import { Carousel } from "@/components/ui/Carousel";
import { ContainedBarcode } from "@/components/ui/ContainedBarcode";
import { DuredOrivuTile } from "@/components/ui/DuredOrivuTile";
import { Highlighter } from "@/components/ui/Highlighter";
import { icons } from "@/components/ui/icons";
import { SectionDivider } from "@/components/ui/SectionDivider";
import { Text } from "@/components/ui/Text";
import { TextLink } from "@/components/ui/TextLink";
import { DownloadDigitalWalletSection, useIsDigitalWalletAvailableOnDevice } from "@/components/wallet";
import { NAVIGATION } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { useFeature } from "@/stores/flags/useFeature";
import type { Profile } from "@/stores/member/Profile";
import type { Offer } from "@/stores/offers/Offer";
import { useRootStore } from "@/stores/RootStoreContext";
import { PointsBalanceTile } from "./PointsBalanceTile";

/** Of the window, so that the next card shows its edge. */
const OFFER_CARD_WIDTH = 0.9;

type Navigating = Pick<ScreenProps<"Perks">, "navigation">;
type PerksAuthenticatedContentProps = Navigating & { profile: Profile };

/** A member's card, points and offers. */
export const PerksAuthenticatedContent = observer(function PerksAuthenticatedContent({
  profile,
  navigation,
}: PerksAuthenticatedContentProps) {
  // The flag and the device must both agree before the download shows. The two hooks are called on
  // separate lines, because joining them with && would skip the second and change the order of
  // hooks between renders.
  const offersWallet = useFeature("digital-wallet");
  const hasWallet = useIsDigitalWalletAvailableOnDevice();
  const takesPromoCodes = useFeature("promo-codes");

  return (
    <View className="py-8">
      <View className="container gap-6">
        <MemberCard profile={profile} />
        <Points navigation={navigation} profile={profile} />
        {offersWallet && hasWallet && <DownloadDigitalWalletSection />}
      </View>
      <SectionDivider />
      <View className="gap-4">
        <View className="container">
          <Highlighter isHeading size="section-label" text="Your Offers" />
        </View>
        <Offers navigation={navigation} />
        {takesPromoCodes && (
          <View className="container items-start">
            <TextLink onPress={() => navigation.navigate(NAVIGATION.ADD_OFFER)}>Add promo code</TextLink>
          </View>
        )}
      </View>
      <SectionDivider />
      <View className="container items-start gap-4">
        <Highlighter isHeading size="section-label" text="Missing Points?" />
        <Text className="text-base">
          Claim any missing Zesta-Perks points by adding your receipt details.
        </Text>
        <TextLink onPress={() => navigation.navigate(NAVIGATION.ADD_RECEIPT)}>Add new receipt</TextLink>
      </View>
    </View>
  );
});

/**
 * An observer, so that a barcode or number changed by a profile refresh is drawn even when the
 * profile object stays the same.
 */
const MemberCard = observer(function MemberCard({ profile }: { profile: Profile }) {
  return (
    <View className="gap-2">
      <Text accessibilityRole="header" className="mb-2 text-center text-lg font-semibold leading-tight-1.2">
        Scan in restaurant to earn points
      </Text>
      <ContainedBarcode height={72} testID="member-barcode" value={profile.barcode} />
      <Text className="text-center text-sm">Member: {profile.memberNumber}</Text>
    </View>
  );
});

/**
 * Picks the tile by what a point is worth, which the feature flags decide.
 */
const Points = observer(function Points({ profile, navigation }: PerksAuthenticatedContentProps) {
  const { hasFeatureFlags, hasWholeDollarPoints } = useRootStore().FeatureFlagStore;
  // This check has to come first. Until the flags are there nobody can say whether 100 points are
  // $100 or $10, so a spinner stands in for the sum.
  if (!hasFeatureFlags) return <LoadingSpinner what="your points" />;
  // Ten points to the dollar: this tile shows the redemption value, but neither savings nor a link
  // to the statement.
  if (!hasWholeDollarPoints) return <PointsBalanceTile profile={profile} testID="zesta-perks-tile" />;
  return (
    <DuredOrivuTile
      dollarValue={profile.displayPointsInDollars}
      logoSource={icons.duredorivuLogo}
      onPointActivityPress={() => navigation.navigate(NAVIGATION.POINTS_STATEMENT)}
      points={profile.displayPoints}
      savedSinceJoining={profile.pointsInDollarsSavedFormatted}
      testID="zesta-perks-tile"
      variant="savings"
    />
  );
});

/**
 * Shows one of the states of the offers: loading, failed, none, or a carousel. The section's
 * heading and the promo code link are outside, so they stay in place through all of them.
 */
const Offers = observer(function Offers({ navigation }: Navigating) {
  const { OfferStore } = useRootStore();
  const { allOffers, hasFailedToLoad, loading } = OfferStore;

  function viewOffer(offer: Offer): void {
    // The detail screen is opened without params, so the store has to know the offer before the
    // navigation starts.
    OfferStore.view(offer);
    navigation.navigate(NAVIGATION.OFFER_DETAIL);
  }

  // Loading comes before the other states, so an old failure or an old carousel gives way to the
  // spinner during a refresh. Offers already known still count for its height: 200px with some,
  // the small height with none.
  if (loading) {
    return (
      // As high as the cards that it stands in for, so that a refresh moves nothing.
      <View
        accessibilityLabel="Loading your offers"
        accessibilityRole="progressbar"
        className={`items-center justify-center ${allOffers.length > 0 ? "h-[200px]" : "h-6"}`}
      >
        <Spinner color="primaryRed" size={24} />
      </View>
    );
  }
  // A failure and known offers can show together, with the message above the carousel. With no
  // offers, a failure takes the place of the "no offers" text, as nobody knows then whether there
  // are any. Offers without a failure show the carousel alone.
  return (
    <>
      {(hasFailedToLoad || allOffers.length === 0) && (
        <View className="container">
          {hasFailedToLoad ? (
            <OffersLoadFailure />
          ) : (
            <Text className="text-base">You currently don't have any active offers.</Text>
          )}
        </View>
      )}
      {allOffers.length > 0 && (
        <Carousel itemWidthFactor={OFFER_CARD_WIDTH} variant="compact">
          {allOffers.map((offer) => (
            <OfferCard key={offer.id} offer={offer} onPress={() => viewOffer(offer)} />
          ))}
        </Carousel>
      )}
    </>
  );
});
