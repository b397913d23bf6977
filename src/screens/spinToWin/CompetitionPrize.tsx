import { observer } from "mobx-react-lite";
import { ScrollView } from "react-native";
import giftCard from "@/assets/images/spin-to-win/gift-card.webp";
import grandPrize from "@/assets/images/spin-to-win/grand-prize.webp";
import { Body, Heading } from "@/components/legacy";
import { Picture } from "@/components/ui/Picture";
import { COMPETITION_PRIZE_TYPES } from "@/constants";
import type { Prize } from "@/stores/competition/Prize";
import { useRootStore } from "@/stores/RootStoreContext";
import { OfferPromotionCard } from "./OfferPromotionCard";
import { useIsTallWindow } from "./useIsTallWindow";

const DELIVERY_NOTE = "Please allow up to 48 hours for the email to arrive";

type CompetitionPrizeProps = { prize: Prize; profile: { email?: string | null } | null };

/** What was won, and how it reaches the member. Without a profile the texts name no address. */
export const CompetitionPrize = observer(function CompetitionPrize({
  prize,
  profile,
}: CompetitionPrizeProps) {
  return (
    <ScrollView contentContainerClassName="grow justify-center gap-[18px] p-[18px]">
      <Heading textAlign="center" variant={3}>
        Congratulations
      </Heading>
      {prize.prizeType === COMPETITION_PRIZE_TYPES.OFFER && <OfferPrize hash={prize.offer?.hash} />}
      {prize.prizeType === COMPETITION_PRIZE_TYPES.GIFT_CARD && <GiftCardPrize email={profile?.email} />}
      {prize.prizeType === COMPETITION_PRIZE_TYPES.GRAND_PRIZE && <GrandPrize email={profile?.email} />}
    </ScrollView>
  );
});

const OfferPrize = observer(function OfferPrize({ hash }: { hash?: string }) {
  const { OfferStore } = useRootStore();
  const offer = hash ? OfferStore.getOfferByHash(hash) : undefined;
  return (
    <>
      {offer && <OfferPromotionCard hideButton offer={offer} />}
      <Body fontWeight="bold" textAlign="center" variant={2}>
        Your prize can be found in the Offers section and is ready for your next visit.
      </Body>
    </>
  );
});

function GiftCardPrize({ email }: { email?: string | null }) {
  const width = useIsTallWindow() ? "100%" : "70%";
  return (
    <>
      <Picture
        accessibilityLabel="$50 e-gift card"
        contentFit="contain"
        source={giftCard}
        style={{ width, aspectRatio: 1.6, alignSelf: "center" }}
      />
      <Body fontWeight="bold" textAlign="center">
        Your $50 e-gift card will be sent to you via email{!!email && ` at ${email}`}
      </Body>
      <Body color="grey500" textAlign="center" variant={3}>
        {DELIVERY_NOTE}
      </Body>
    </>
  );
}

function GrandPrize({ email }: { email?: string | null }) {
  return (
    <>
      <Picture accessibilityLabel="A trophy" className="h-[170px]" contentFit="contain" source={grandPrize} />
      <Body fontWeight="bold" textAlign="center">
        Congratulations on winning a major prize. Invite your friends & family to a feast, on us. More
        information will be sent to you via your email{!!email && ` at \n${email}`}
      </Body>
      <Body color="grey500" textAlign="center" variant={4}>
        {DELIVERY_NOTE}
      </Body>
    </>
  );
}
