import { observer } from "mobx-react-lite";
import { PromotionCard } from "@/components/ui/PromotionCard";
import type { Offer } from "@/stores/offers/Offer";
import { useRootStore } from "@/stores/RootStoreContext";

export type ShownOffer = Pick<Offer, "id" | "name" | "description" | "formattedExpiryDate" | "image">;

type OfferCardProps = { offer: ShownOffer; onPress: () => void };

/** One of the member's offers. It says whether the cart has it already. */
export const OfferCard = observer(function OfferCard({ offer, onPress }: OfferCardProps) {
  const { CartStore } = useRootStore();
  return (
    <PromotionCard
      buttonLabel={offer.id === CartStore.offerId ? "APPLIED" : "REDEEM"}
      description={offer.description}
      expiryDate={offer.formattedExpiryDate && `Expires ${offer.formattedExpiryDate}`}
      imageSource={offer.image}
      onPress={onPress}
      title={offer.name || "Special Offer"}
    />
  );
});
