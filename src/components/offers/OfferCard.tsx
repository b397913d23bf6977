import { observer } from "mobx-react-lite";
import { PromotionCard } from "@/components/ui/PromotionCard";
import type { Offer } from "@/stores/offers/Offer";
import { useRootStore } from "@/stores/RootStoreContext";

export type ShownOffer = Pick<Offer, "id" | "name" | "description" | "formattedExpiryDate" | "image">;

type OfferCardProps = {
  offer: ShownOffer;
  /** With it, the card has a button. */
  onPress?: () => void;
  /** What the button says until the offer is applied. */
  redeemLabel?: string;
  testID?: string;
};

/** One of the member's offers. It says whether the cart has it already. */
export const OfferCard = observer(function OfferCard({ offer, redeemLabel, ...card }: OfferCardProps) {
  const { CartStore } = useRootStore();
  return (
    <PromotionCard
      {...card}
      buttonLabel={offer.id === CartStore.offerId ? "APPLIED" : redeemLabel}
      description={offer.description}
      expiryDate={offer.formattedExpiryDate && `Expires ${offer.formattedExpiryDate}`}
      imageSource={offer.image}
      title={offer.name || "Special Offer"}
    />
  );
});
