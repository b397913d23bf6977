import { StyleSheet, useWindowDimensions, View } from "react-native";
import { tv } from "tailwind-variants/lite";
import fallbackPicture from "@/assets/images/promotion/promotion-card-fallback.webp";
import { splitTextIntoLines } from "@/components/legacy/splitTextIntoLines";
import { Picture } from "@/components/ui/Picture";
import { Pressable } from "@/components/ui/Pressable";
import { Text } from "@/components/ui/Text";
import { type PictureSource, useOptimizedImageSource } from "@/components/ui/useOptimizedImageSource";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { openUrl } from "@/services/links";
import { logger } from "@/services/logger";

const HEIGHT = 202;
const LONGEST_HEADER_LINE = 16;
const LONGEST_DESCRIPTION_LINE = 65;

const headerPlate = tv({
  base: "h-[60px] justify-center rounded-[7.5px] bg-flame-grill-black px-3",
  variants: { isTilted: { true: "-rotate-3" } },
});

export type CateringPromotionCardProps = {
  header: string;
  description?: string | null;
  link: string;
  image?: PictureSource;
};

/** Leads to the web page on catering. Its height is fixed, so its texts don't grow with the device's. */
export function CateringPromotionCard({ header, description, link, image }: CateringPromotionCardProps) {
  const { width } = useWindowDimensions();
  const source = useOptimizedImageSource(image || fallbackPicture, { width, height: HEIGHT });

  function handlePress(): void {
    analytics.track(ANALYTICS_EVENTS.CATERING_PROMO_TILE_CLICKED);
    if (link) openUrl(link).catch((error) => logger.error(error));
  }

  return (
    <Pressable
      accessibilityRole="link"
      className="items-center justify-center overflow-hidden rounded-3xl bg-warm-white-3 px-2"
      onPress={handlePress}
      style={{ height: HEIGHT }}
      testID="catering-promotion-card"
    >
      <Picture source={source} style={StyleSheet.absoluteFill} />
      <View className="items-center gap-2">
        {splitTextIntoLines(header, LONGEST_HEADER_LINE)?.map((line, index) => (
          <View className={headerPlate({ isTilted: index % 2 === 0 })} key={index}>
            <Text
              className="text-center font-ardels-hand text-4xl text-fresh-white"
              maxFontSizeMultiplier={1}
            >
              {line}
            </Text>
          </View>
        ))}
      </View>
      <View className="-mt-1 max-w-full items-center gap-1">
        {splitTextIntoLines(description, LONGEST_DESCRIPTION_LINE)?.map((line, index) => (
          <View className="max-w-full rounded bg-fresh-white px-2 py-1" key={index}>
            <Text className="text-center text-xs font-bold" maxFontSizeMultiplier={1}>
              {line}
            </Text>
          </View>
        ))}
      </View>
    </Pressable>
  );
}
