/*
 * Shows the chosen gift in one of two forms. `SurpriseSelectedGift` takes `variant` out of the
 * props and hands the rest to `Confirmation`, a short notice, or to `GiftRow`, which has the
 * picture, the texts and a button to remove the gift. None of them holds state, so the gift goes
 * away only when the caller stops drawing it.
 */
import { View } from "react-native";
import { Icon } from "./Icon";
import { Pressable } from "./Pressable";
import { ProductThumbnail } from "./ProductThumbnail";
import { Text } from "./Text";
import type { PictureSource } from "./useOptimizedImageSource";

type SurpriseSelectedGiftProps = {
  /** "banner" only confirms, and speaks the name without showing it. "freeDelivery" draws nothing. */
  variant?: "product" | "banner" | "freeDelivery";
  name: string;
  image?: PictureSource | null;
  /**
   * Shown by the product row alone, on one line; null or an empty string leaves the line out.
   */
  description?: string | null;
  /**
   * Called by the bin of the product row. The banner ignores it.
   */
  onRemove?: () => void;
  testID?: string;
};

/** The free gift that the guest has chosen. */
export function SurpriseSelectedGift({ variant = "product", ...props }: SurpriseSelectedGiftProps) {
  // Has to come before the choice below, where whatever isn't "banner" is drawn as a product row.
  if (variant === "freeDelivery") return null;
  return variant === "banner" ? <Confirmation {...props} /> : <GiftRow {...props} />;
}

/**
 * `accessible` makes the box one element for a screen reader, which then speaks the label with the
 * gift's name in place of the visible sentence.
 */
function Confirmation({ name, testID }: SurpriseSelectedGiftProps) {
  return (
    <View
      accessibilityLabel={`Free gift added: ${name}`}
      accessibilityRole="text"
      accessible
      className="flex-row items-center gap-3 rounded-lg bg-warm-white-2 p-3"
      testID={testID}
    >
      <Icon name="gift" />
      <Text className="flex-1 text-sm font-semibold">That's fire! Your free gift has been added</Text>
    </View>
  );
}

/**
 * Unlike the banner, the box isn't marked `accessible`: as a single element it would swallow the
 * remove button, which must be reachable by itself. The optional call in `onPress` lets a press
 * without a handler pass quietly.
 */
function GiftRow({ name, image, description, onRemove, testID }: SurpriseSelectedGiftProps) {
  return (
    <View
      accessibilityLabel={`Free gift selected: ${name}`}
      accessibilityRole="summary"
      className="flex-row items-center gap-3 rounded-2xl bg-warm-white-2 p-3"
      testID={testID}
    >
      <ProductThumbnail
        className="rounded-lg bg-warm-white-3"
        image={image}
        size={48}
        testIDs={testID ? { box: `${testID}-image-container`, image: `${testID}-image` } : undefined}
      />
      <View className="flex-1 gap-1">
        <Text className="text-sm font-semibold" numberOfLines={2} testID={testID && `${testID}-name`}>
          {name}
        </Text>
        {!!description && (
          <Text className="text-sm text-grey-50" numberOfLines={1} testID={testID && `${testID}-description`}>
            {description}
          </Text>
        )}
        <View className="self-start rounded-full bg-flame-grill-black px-2 py-0.5">
          <Text className="text-[10px] font-semibold uppercase tracking-wider text-fresh-white">
            Free gift
          </Text>
        </View>
      </View>
      <Pressable
        accessibilityLabel={`Remove ${name} free gift`}
        accessibilityRole="button"
        className="size-10 items-center justify-center"
        hitSlop={4}
        onPress={() => onRemove?.()}
        testID={testID && `${testID}-remove-button`}
      >
        <Icon height={20} name="trash" width={20} />
      </Pressable>
    </View>
  );
}
