import { memo } from "react";
import { View } from "react-native";
import fallbackPicture from "@/assets/images/promotion/promotion-card-fallback.webp";
import { colors } from "@/constants";
import { Button } from "./Button";
import { ChevronPattern } from "./ChevronPattern";
import { Picture } from "./Picture";
import { Text } from "./Text";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

const PICTURE_SIZE = { width: 133, height: 200 };
/** A longer label has no room for the button's padding, and would take two lines. */
const LONGEST_PADDED_LABEL = 13;

type PromotionCardProps = {
  title: string;
  description?: string | null;
  /** As it is to be read: "Expires 31 Dec 2025". */
  expiryDate?: string | null;
  buttonLabel?: string;
  imageSource?: PictureSource | null;
  /** With it, the card has a button. The rest of the card takes no touches. */
  onPress?: () => void;
  testID?: string;
};

/** An offer or a promo code. It grows beyond its height only where its texts would push the button out. */
export const PromotionCard = memo(function PromotionCard({
  title,
  description,
  expiryDate,
  buttonLabel = "REDEEM",
  imageSource,
  onPress,
  testID,
}: PromotionCardProps) {
  const source = useOptimizedImageSource(imageSource || fallbackPicture, PICTURE_SIZE);
  const hasLongLabel = buttonLabel.length > LONGEST_PADDED_LABEL;
  return (
    <View
      className="min-h-[200px] w-full flex-row overflow-hidden rounded-3xl bg-warm-white-3"
      testID={testID}
    >
      <View className="flex-1">
        <View className="grow justify-center gap-2 px-4 pt-3 pb-2">
          <Text className="font-ardels-hand text-xl leading-tight-1.2">{title}</Text>
          {!!(description || expiryDate) && (
            <View className="gap-0.5">
              {!!description && <Text className="text-sm leading-tight-1.2">{description}</Text>}
              {!!expiryDate && <Text className="text-xs text-grey-70">{expiryDate}</Text>}
            </View>
          )}
          {onPress && (
            <Button
              fullWidth={hasLongLabel}
              onPress={onPress}
              size="compact"
              style={hasLongLabel && { paddingHorizontal: 0 }}
              testID={`${testID || "promotion-card"}-button`}
              variant="secondary"
            >
              {buttonLabel}
            </Button>
          )}
        </View>
        <ChevronPattern color={colors.warmWhite5} />
      </View>
      <Picture source={source} style={{ width: PICTURE_SIZE.width }} />
    </View>
  );
});
