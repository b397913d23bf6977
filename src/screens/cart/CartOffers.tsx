import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { View } from "react-native";
import { OfferCard } from "@/components/offers/OfferCard";
import { Carousel, Text, TextLink } from "@/components/ui";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import type { Offer } from "@/stores/offers/Offer";
import { useRootStore } from "@/stores/RootStoreContext";
import { useCartSheet } from "./useCartSheet";

const LEAVING_DELAY = 400;

/** What a member can redeem with this order. */
export const CartOffers = observer(function CartOffers() {
  const { MemberStore, OfferStore } = useRootStore();
  const { leaveFor } = useCartSheet();
  const { isSignedIn } = MemberStore;

  useEffect(() => {
    if (isSignedIn) OfferStore.loadOffers();
  }, [isSignedIn, OfferStore]);

  function open(screen: "OfferDetail" | "AddOffer"): void {
    leaveFor("App", { screen, params: { navigateToCart: true } }, LEAVING_DELAY);
  }

  function handleOfferPress(offer: Offer): void {
    const { description, name } = offer;
    analytics.track(ANALYTICS_EVENTS.OFFER_CLICKED, { name, description, location: "Cart" });
    OfferStore.view(offer);
    open("OfferDetail");
  }

  if (!isSignedIn || OfferStore.onlineOffers.length === 0) return null;
  return (
    <View className="gap-3 pt-6 pb-2">
      <View className="container flex-row items-center justify-between gap-3">
        <Text accessibilityRole="header" className="text-lg font-bold">
          Your offers
        </Text>
        <TextLink onPress={() => open("AddOffer")}>Add promo code</TextLink>
      </View>
      <Carousel itemWidthFactor={0.85} variant="regular">
        {OfferStore.onlineOffers.map((offer) => (
          <OfferCard key={offer.id} offer={offer} onPress={() => handleOfferPress(offer)} />
        ))}
      </Carousel>
    </View>
  );
});
