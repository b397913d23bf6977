import chipsTexture from "@/assets/images/promotion/promocards_textured_chips_lg.webp";
import type { Offer } from "@/stores/offers/Offer";
import { PromotionCard, type PromotionCardProps } from "./PromotionCard";

type OfferPromotionCardProps = Pick<PromotionCardProps, "onPress" | "hideButton"> & {
  offer: Offer;
  isApplied?: boolean;
};

export function OfferPromotionCard({ offer, isApplied = false, ...props }: OfferPromotionCardProps) {
  return (
    <PromotionCard
      buttonText={isApplied ? "APPLIED" : offer.formattedLabel}
      description={offer.description}
      disclaimer={offer.formattedExpiryDate && `Expires ${offer.formattedExpiryDate}`}
      header={offer.name}
      image={offer.image || chipsTexture}
      {...props}
    />
  );
}
