/*
 * Lays out a quantity, a column of texts and a picture side by side, and makes the whole row
 * pressable only if there is something to call. Each optional text is left out when it is empty,
 * so no gap remains in its place. A missing picture gives way to a placeholder in a box of the
 * same size, which keeps rows aligned.
 */
import { View } from "react-native";
import { DietaryTags } from "./DietaryTags";
import { Picture } from "./Picture";
import { PlaceholderImage } from "./PlaceholderImage";
import { Pressable } from "./Pressable";
import { QuantityCircle } from "./QuantityCircle";
import { Text } from "./Text";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

/**
 * Used both to ask for the picture and to size its box, so the two can't drift apart.
 */
const PICTURE_SIZE = { width: 96, height: 96 };

type MultiUnitFoodTileProps = {
  quantity: number | string;
  name: string;
  /**
   * An empty string leaves the line out.
   */
  description: string;
  calories?: string | null;
  dietaryTags?: readonly string[];
  hasOptions?: boolean;
  imageSource: PictureSource | null | undefined;
  /**
   * Without it the row is a plain view and isn't announced or felt as something to press.
   */
  onPress?: () => void;
  testID?: string;
};

/** A row for several of one product, as in a meal that was put together for a group. */
export function MultiUnitFoodTile({
  quantity,
  name,
  description,
  calories,
  dietaryTags = [],
  hasOptions = false,
  imageSource,
  onPress,
  testID,
}: MultiUnitFoodTileProps) {
  // Called before any return, as a hook must be, and falsy when there is no picture to show.
  const source = useOptimizedImageSource(imageSource, PICTURE_SIZE);
  const row = (
    <View className="flex-row items-start gap-3" testID={testID}>
      <QuantityCircle quantity={quantity} />
      <View className="flex-1 gap-1">
        <Text className="text-base font-bold leading-tight-1.2" numberOfLines={2}>
          {name}
        </Text>
        {!!description && (
          <Text className="text-sm leading-normal-1.5" numberOfLines={3}>
            {description}
          </Text>
        )}
        {!!calories && <Text className="text-xs leading-normal-1.5 text-grey-70">{calories}</Text>}
        {(dietaryTags.length > 0 || hasOptions) && (
          <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">
            <DietaryTags tags={dietaryTags} />
            {hasOptions && <Text className="text-xs font-semibold leading-normal-1.5">Options</Text>}
          </View>
        )}
      </View>
      <View className="shrink-0 overflow-hidden rounded-2xl" style={PICTURE_SIZE}>
        {source ? <Picture className="size-full" source={source} /> : <PlaceholderImage />}
      </View>
    </View>
  );

  // The row keeps its own test ID in both forms; the wrapper adds a suffix to it.
  if (!onPress) return row;
  return (
    <Pressable onPress={onPress} testID={testID && `${testID}-pressable`}>
      {row}
    </Pressable>
  );
}
