import { observer } from "mobx-react-lite";
import { useBrazeImpression } from "@/stores/content/useBrazeImpression";
import { PromotionCard, type PromotionCardProps } from "./PromotionCard";

type BrazePromotionCardProps = Pick<PromotionCardProps, "onPress"> & {
  brazeData: Pick<PromotionCardProps, "header" | "description" | "disclaimer" | "buttonText"> & {
    image?: readonly { url?: string }[];
    brazeLogImpression?: () => void;
    brazeLogClick?: () => void;
  };
};

/** A content card as a promotion. It reports that it was seen, and each press. */
export const BrazePromotionCard = observer(function BrazePromotionCard({
  brazeData,
  onPress,
}: BrazePromotionCardProps) {
  useBrazeImpression(brazeData);
  return (
    <PromotionCard
      buttonText={brazeData.buttonText}
      description={brazeData.description}
      disclaimer={brazeData.disclaimer}
      header={brazeData.header}
      image={brazeData.image?.[0]?.url}
      onPress={(event) => {
        brazeData.brazeLogClick?.();
        onPress?.(event);
      }}
    />
  );
});
