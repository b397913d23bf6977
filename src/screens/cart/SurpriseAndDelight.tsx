import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { View } from "react-native";
import {
  SurpriseGiftOption,
  SurpriseProgressBar,
  SurpriseQualifyingMessage,
  SurpriseSelectedGift,
  SurpriseThresholdLostModal,
  Text,
} from "@/components/ui";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";
import { useEligibleGiftDetails } from "./useEligibleGiftDetails";
import { useFreeGiftOrderItem } from "./useFreeGiftOrderItem";

const MAX_GIFTS = 3;
const TEST_ID = "surprise-and-delight";

/** Where the order stands with its free gift: on the way to it, choosing it, having it, or having lost it. */
export const SurpriseAndDelight = observer(function SurpriseAndDelight({
  onBrowseMenu = () => {},
}: {
  onBrowseMenu?: () => void;
}) {
  const { CartStore } = useRootStore();
  const {
    surpriseAndDelightCampaignId: campaignId,
    surpriseAndDelightCriteriaType: criteriaType,
    surpriseAndDelightIsEligible: isEligible,
  } = CartStore;

  useEffect(() => {
    if (campaignId) analytics.track(ANALYTICS_EVENTS.SURPRISE_OFFER_DISPLAYED, { campaignId, criteriaType });
  }, [campaignId, criteriaType]);

  const tellsTheWay =
    CartStore.surpriseAndDelightShowBeforeQualifiedMessage &&
    (criteriaType === "minimumSpend" || criteriaType === "pluQuantity");
  const hasSomethingToSay = isEligible ? CartStore.offeredGiftPlus.length > 0 : tellsTheWay;
  return (
    <>
      {!!campaignId && hasSomethingToSay && (
        <View className="pt-4" testID={`${TEST_ID}-slot`}>
          {isEligible ? <EarnedGift /> : <WayToGift onBrowseMenu={onBrowseMenu} />}
        </View>
      )}
      <LostGiftNotice />
    </>
  );
});

const WayToGift = observer(function WayToGift({ onBrowseMenu }: { onBrowseMenu: () => void }) {
  const { CartStore, OrderStore } = useRootStore();
  const message = CartStore.surpriseAndDelightMessaging?.qualifyingMessage;
  if (CartStore.surpriseAndDelightCriteriaType === "pluQuantity") {
    return <SurpriseQualifyingMessage qualifyingMessage={message} testID={`${TEST_ID}-qualifying-message`} />;
  }
  return (
    <SurpriseProgressBar
      cta="Browse menu"
      currentCents={OrderStore.subTotal.cents}
      onCtaPress={onBrowseMenu}
      qualifyingMessage={message}
      targetCents={CartStore.surpriseAndDelightMinSpend}
      testID={`${TEST_ID}-progress-bar`}
    />
  );
});

const EarnedGift = observer(function EarnedGift() {
  const { CartStore, OrderStore } = useRootStore();
  const chosen = useFreeGiftOrderItem();
  const [isListOpen, setIsListOpen] = useState(true);

  if (chosen) {
    return (
      <SurpriseSelectedGift name={chosen.name} testID={`${TEST_ID}-selected-gift-banner`} variant="banner" />
    );
  }
  return (
    <SurpriseProgressBar
      cta="Choose gift"
      ctaShowChevron
      currentCents={OrderStore.subTotal.cents}
      expanded={isListOpen}
      onCtaPress={() => setIsListOpen(!isListOpen)}
      qualifyingMessage={CartStore.surpriseAndDelightMessaging?.qualifiedMessage}
      showBar={CartStore.surpriseAndDelightCriteriaType === "minimumSpend"}
      targetCents={CartStore.surpriseAndDelightMinSpend}
      testID={`${TEST_ID}-progress-bar`}
    >
      {isListOpen && <GiftList />}
    </SurpriseProgressBar>
  );
});

const GiftList = observer(function GiftList() {
  const { CartStore } = useRootStore();
  const plus = CartStore.offeredGiftPlus.slice(0, MAX_GIFTS);
  const gifts = useEligibleGiftDetails(plus);
  return (
    <View testID={`${TEST_ID}-gift-list`}>
      <Text className="text-sm font-semibold">{`Please choose 1 of ${plus.length} gifts:`}</Text>
      {plus.map((plu) => (
        <SurpriseGiftOption
          image={gifts[plu]?.image}
          key={plu}
          name={gifts[plu]?.name ?? plu}
          onSelect={() => CartStore.setSelectedGiftPlu(plu)}
          testID={`${TEST_ID}-gift-option-${plu}`}
        />
      ))}
    </View>
  );
});

const LostGiftNotice = observer(function LostGiftNotice() {
  const { CartStore } = useRootStore();
  const { surpriseAndDelightIsEligible: isEligible, surpriseAndDelightMessaging: messaging } = CartStore;
  const hasGift = isEligible && !!CartStore.selectedGiftPlu;
  const [hadGift, setHadGift] = useState(hasGift);
  const [isOpen, setIsOpen] = useState(false);
  if (hasGift !== hadGift) {
    setHadGift(hasGift);
    // A guest who gives the gift back is still eligible.
    if (!isEligible) setIsOpen(true);
  }

  return (
    <SurpriseThresholdLostModal
      ctaLabel={messaging?.thresholdLostCta || "Got it"}
      isOpen={isOpen}
      message={
        messaging?.thresholdLostMessage ||
        "Some items were removed from your cart because your order no longer qualifies for the promo item."
      }
      onClose={() => setIsOpen(false)}
      testID={`${TEST_ID}-threshold-lost`}
      title={messaging?.thresholdLostTitle || "You've lost your free gift"}
    />
  );
});
