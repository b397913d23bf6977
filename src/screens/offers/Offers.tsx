import { observer } from "mobx-react-lite";
import { Fragment, useEffect, useState } from "react";
import { View } from "react-native";
import { Rect } from "react-native-svg";
import { Alert, PlaceholderLoadingView, Screen } from "@/components/legacy";
import { SignInPrompt } from "@/components/loyalty/SignInPrompt";
import { OfferCard } from "@/components/offers/OfferCard";
import { OffersLoadFailure } from "@/components/offers/OffersLoadFailure";
import { MoreNavigationScreenLayout, PageNotice, Pressable, Text } from "@/components/ui";
import {
  ALERT_TYPES,
  ANALYTICS_EVENTS,
  NAVIGATION,
  OFFERS_PUSH_NOTIFICATION_ALERT_DISMISSED,
} from "@/constants";
import { closeOwnRoute } from "@/navigation/closeOwnRoute";
import { openMenu } from "@/navigation/openMenu";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { usePushNotificationPermissionCallout } from "@/services/usePushNotificationPermissionCallout";
import { useFeature } from "@/stores/flags/useFeature";
import type { Offer } from "@/stores/offers/Offer";
import { useRootStore } from "@/stores/RootStoreContext";

/** All that the member can redeem. The offers of a group order are its host's to choose. */
export const Offers = observer(function Offers({ navigation, route: { params } }: ScreenProps<"Offers">) {
  const { GroupOrderStore, OfferStore } = useRootStore();
  const { isGroupInvitee } = GroupOrderStore;
  const takesPromoCodes = useFeature("promo-codes");
  const [saysApplied, setSaysApplied] = useState(false);

  // Each promo code comes back here with parameters of its own.
  useEffect(() => {
    if (params?.wasOfferUnlocked) setSaysApplied(true);
  }, [params]);

  useEffect(() => {
    if (!isGroupInvitee) return;
    closeOwnRoute(navigation);
    openMenu();
  }, [isGroupInvitee, navigation]);

  function viewOffer(offer: Offer): void {
    setSaysApplied(false);
    OfferStore.view(offer);
    analytics.track(ANALYTICS_EVENTS.OFFER_CLICKED, { name: offer.description, location: "Home" });
    navigation.navigate(NAVIGATION.OFFER_DETAIL, { navigateToCart: params?.navigateToCart ?? false });
  }

  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        onBack={navigation.goBack}
        rightAction={
          takesPromoCodes && <AddCodeAction onPress={() => navigation.navigate(NAVIGATION.ADD_OFFER)} />
        }
        scrollable={!OfferStore.loading}
        testID="offers-screen"
        title="Your Offers"
      >
        {OfferStore.loading ? (
          <OfferLoading />
        ) : (
          !isGroupInvitee && <OfferList onOfferPress={viewOffer} saysApplied={saysApplied} />
        )}
      </MoreNavigationScreenLayout>
    </Screen>
  );
});

type OfferListProps = { saysApplied: boolean; onOfferPress: (offer: Offer) => void };

const OfferList = observer(function OfferList({ saysApplied, onOfferPress }: OfferListProps) {
  const { CartStore, MemberStore, OfferStore } = useRootStore();
  const { allOffers, hasFailedToLoad } = OfferStore;

  if (allOffers.length === 0) {
    if (!MemberStore.isSignedIn)
      return <SignInPrompt className="" landingScreen={NAVIGATION.OFFERS} purpose="see your offers" />;
    return hasFailedToLoad ? <OffersLoadFailure /> : <NoOffers />;
  }
  return (
    <View className="gap-4">
      {hasFailedToLoad && <OffersLoadFailure />}
      <Text className="text-sm text-grey-70">Only one offer can be applied per order*</Text>
      <PushCallout />
      {allOffers.map((offer, index) => (
        <Fragment key={offer.id}>
          <OfferCard
            offer={offer}
            onPress={() => onOfferPress(offer)}
            redeemLabel={offer.formattedLabel}
            testID={`offer-card-${index}`}
          />
          {saysApplied && offer.id === CartStore.offerId && (
            <Alert accessibilityRole="alert" text="Offer applied to your order" type={ALERT_TYPES.SUCCESS} />
          )}
        </Fragment>
      ))}
    </View>
  );
});

function NoOffers() {
  return (
    <PageNotice
      body="Offers you have available will appear here."
      heading="You currently don't have any active offers."
    />
  );
}

function OfferLoading() {
  return (
    <View accessibilityLabel="Loading" accessibilityRole="progressbar">
      {[0, 1, 2].map((card) => (
        <PlaceholderLoadingView height={200} key={card} viewBoxHeight={200} viewBoxWidth={400}>
          <Rect height={200} rx={24} width={400} />
        </PlaceholderLoadingView>
      ))}
    </View>
  );
}

function PushCallout() {
  const callout = usePushNotificationPermissionCallout(OFFERS_PUSH_NOTIFICATION_ALERT_DISMISSED);
  if (callout.initializing || !callout.shouldPromotePushNotification) return null;
  return (
    <Alert
      allowDismissal
      heading="Never miss your next freebie"
      linkProps={{
        linkTitle: "Turn on notifications",
        onLinkPress: callout.requestPushNotificationPermission,
      }}
      onDismiss={callout.dismissPushNotificationPermissionCallout}
      text="Receive free food offers, meal upgrades, new competitions & more!"
      type={ALERT_TYPES.INFO}
    />
  );
}

function AddCodeAction({ onPress }: { onPress: () => void }) {
  return (
    <Pressable
      accessibilityLabel="Add code"
      accessibilityRole="button"
      className="px-1.5 py-3"
      onPress={onPress}
    >
      <Text className="text-sm font-bold uppercase text-white" growth="slight">
        Add Code
      </Text>
    </Pressable>
  );
}
