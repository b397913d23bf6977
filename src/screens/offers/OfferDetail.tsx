import { useFocusEffect } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useCallback, useEffect, useState } from "react";
import { View } from "react-native";
import { Screen } from "@/components/legacy";
import { OfferCard } from "@/components/offers/OfferCard";
import { MoreNavigationScreenLayout, Text } from "@/components/ui";
import { ContainedBarcode } from "@/components/ui/ContainedBarcode";
import { ANALYTICS_EVENTS } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import type { Offer } from "@/stores/offers/Offer";
import { useRootStore } from "@/stores/RootStoreContext";
import { OfferChoices } from "./OfferChoices";
import { OfferFooter } from "./OfferFooter";
import { changeOfferChoice, followOfferChoice, type OfferChoice, suggestOfferChoice } from "./offerChoice";
import { useWayOut } from "./useWayOut";

/** The offer that `OfferStore.view` was given. A refresh may take it away. */
export const OfferDetail = observer(function OfferDetail({ navigation, route }: ScreenProps<"OfferDetail">) {
  const { OfferStore } = useRootStore();
  const { offer } = OfferStore;
  const { navigateToCart = false } = route.params ?? {};
  const leaveFor = useWayOut(navigateToCart ? "cart" : "back");

  useEffect(() => OfferStore.clearOffer, [OfferStore]);

  if (!offer) return <GoBack />;
  return (
    <OfferPage
      key={offer.id}
      offer={offer}
      onApplied={() => leaveFor(navigateToCart ? "cart" : "menu")}
      onBack={navigation.goBack}
      onDeclined={() => leaveFor("back")}
    />
  );
});

type OfferPageProps = { offer: Offer; onBack: () => void; onApplied: () => void; onDeclined: () => void };

const OfferPage = observer(function OfferPage({ offer, onBack, ...outcomes }: OfferPageProps) {
  const { CartStore, GroupOrderStore } = useRootStore();
  const { isGroupInvitee } = GroupOrderStore;
  const { description, longDescription } = offer;
  const [ownChoice, setOwnChoice] = useState<OfferChoice>();
  const choice = ownChoice ? followOfferChoice(ownChoice, offer) : suggestOfferChoice(offer);

  useFocusEffect(
    useCallback(() => {
      analytics.track(ANALYTICS_EVENTS.OFFER_VIEWED, { name: description });
    }, [description]),
  );

  return (
    <Screen
      edges={["left", "right"]}
      footer={
        offer.isForOrders && !isGroupInvitee && <OfferFooter {...outcomes} choice={choice} offer={offer} />
      }
      statusBarBackgroundColour="transparent"
    >
      <MoreNavigationScreenLayout onBack={onBack} testID="offer-detail-screen" title="Offer Details">
        <View className="gap-6">
          <OfferCard offer={offer} />
          {offer.isAvailableInRestaurant && (
            <View className="gap-3 px-4">
              <Text className="text-center text-base font-semibold">Scan in restaurant to redeem</Text>
              <ContainedBarcode testID="offer-barcode" value={offer.barcode} />
            </View>
          )}
          {isGroupInvitee && (
            <Text className="px-4 text-center text-sm">
              Zesta-Perks offers are not redeemable on group orders
            </Text>
          )}
          {offer.id !== CartStore.offerId && !isGroupInvitee && (
            <OfferChoices
              choice={choice}
              offer={offer}
              onChoose={(action) => setOwnChoice(changeOfferChoice(choice, action))}
            />
          )}
          <View className="gap-2">
            <Text className="text-center text-base font-bold">{description}</Text>
            {!!longDescription && <Text className="text-center text-base">{longDescription}</Text>}
          </View>
        </View>
      </MoreNavigationScreenLayout>
    </Screen>
  );
});
