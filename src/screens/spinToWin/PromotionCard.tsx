import { LinearGradient } from "expo-linear-gradient";
import { type DimensionValue, type GestureResponderEvent, StyleSheet, View } from "react-native";
import chickenTexture from "@/assets/images/promotion/promocards_textured_chicken_lg.webp";
import { Body, Box, H4, TouchableOpacity } from "@/components/legacy";
import type { Color } from "@/components/legacy/resolveStyleProps";
import { Picture } from "@/components/ui/Picture";
import { type PictureSource, useOptimizedImageSource } from "@/components/ui/useOptimizedImageSource";

const SIZE = { width: 376, height: 202.4 };

export type PromotionCardProps = {
  onPress?: (event: GestureResponderEvent) => void;
  image?: PictureSource | null;
  header?: string | null;
  description?: string | null;
  disclaimer?: string | null;
  buttonText?: string | null;
  textColor?: Color;
  textWidth?: DimensionValue;
  numberOfDescriptionLines?: number;
  hideButton?: boolean;
};

/** A promotion in the older look: its texts stand on its picture. The design kit has a card of the same name. */
export function PromotionCard({
  onPress,
  image,
  header,
  description,
  disclaimer,
  buttonText,
  textColor = "white",
  textWidth = "47%",
  numberOfDescriptionLines = 2,
  hideButton = false,
}: PromotionCardProps) {
  const source = useOptimizedImageSource(image || chickenTexture, SIZE);
  return (
    <TouchableOpacity
      accessibilityRole={onPress && "button"}
      className="justify-between overflow-hidden rounded-lg bg-black p-[18px]"
      disabled={!onPress}
      onPress={onPress}
      style={{ height: SIZE.height }}
      testID="promotion-card"
    >
      <Picture accessibilityLabel="" aria-hidden source={source} style={StyleSheet.absoluteFill} />
      {/* Not every picture leaves a dark side for the texts. */}
      {textColor === "white" && (
        <LinearGradient
          colors={["rgba(0, 0, 0, 0.6)", "rgba(0, 0, 0, 0)"]}
          end={{ x: 0.7, y: 0 }}
          start={{ x: 0.2, y: 0 }}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View className="gap-1" style={{ width: textWidth }}>
        <H4 color={textColor} lineHeight={28} numberOfLines={hideButton ? 3 : 2}>
          {header}
        </H4>
        {!!description && (
          <Body color={textColor} fontWeight="600" numberOfLines={numberOfDescriptionLines} variant={3}>
            {description}
          </Body>
        )}
        {!!disclaimer && (
          <Body color={textColor} numberOfLines={2} variant={4}>
            {disclaimer}
          </Body>
        )}
      </View>
      {!!(onPress || buttonText) && !hideButton && (
        <Box alignSelf="flex-start" bg="black" borderRadius={4} px={1} py="6px">
          <Body color="white" fontWeight="bold" numberOfLines={2} variant={3}>
            {buttonText}
          </Body>
        </Box>
      )}
    </TouchableOpacity>
  );
}
