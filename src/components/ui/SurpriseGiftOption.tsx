/*
 * Draws one gift as a single pressable row: thumbnail, name and a pill that says Select. It keeps
 * no state; a press anywhere on the row calls `onSelect`, and what follows is up to the caller.
 */
import { View } from "react-native";
import { Pressable } from "./Pressable";
import { ProductThumbnail } from "./ProductThumbnail";
import { Text } from "./Text";
import type { PictureSource } from "./useOptimizedImageSource";

type SurpriseGiftOptionProps = {
  /** "freeDelivery" draws nothing. */
  variant?: "product" | "freeDelivery";
  name: string;
  image?: PictureSource | null;
  /**
   * Gets no argument, so the caller has to bind the gift itself when it draws several rows.
   */
  onSelect: () => void;
  /**
   * Also the stem for the ids of the picture, placeholder, name and pill; without it they get
   * none.
   */
  testID?: string;
};

/** One of the free gifts to choose from. It is never drawn as selected: a choice ends the list. */
export function SurpriseGiftOption({
  variant = "product",
  name,
  image,
  onSelect,
  testID,
}: SurpriseGiftOptionProps) {
  // Leaves before anything is drawn, so `onSelect` can't be called for this variant.
  if (variant === "freeDelivery") return null;
  return (
    <Pressable
      accessibilityLabel={`Select ${name}`}
      accessibilityRole="button"
      className="flex-row items-center gap-3 py-3"
      onPress={onSelect}
      testID={testID}
    >
      <ProductThumbnail
        className="rounded-lg bg-warm-white-3"
        image={image}
        size={64}
        testIDs={testID ? { image: `${testID}-image`, placeholder: `${testID}-placeholder` } : undefined}
      />
      <Text className="flex-1 text-sm font-semibold" numberOfLines={2} testID={testID && `${testID}-name`}>
        {name}
      </Text>
      <View
        className="rounded-full bg-flame-grill-black px-4 py-2"
        testID={testID && `${testID}-select-button`}
      >
        <Text className="text-sm font-semibold text-fresh-white" growth="slight">
          Select
        </Text>
      </View>
    </Pressable>
  );
}
